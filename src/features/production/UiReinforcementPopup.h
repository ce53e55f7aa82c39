#pragma once

#include "engine/scene/Component.h"

class Image;
class ProductionDecoObject;
class Text;

// Shows a kitchen's grade and its bonuses, and leads to the next grade.
class UiReinforcementPopup : public Component {
public:
    Handle<Image> shop;
    Handle<Text> uiGradeText, uiCoinText, uiXPText, uiTimeText;
    Handle<Object> bonuses, promise;  // `promise` is shown instead of `bonuses` before the first grade

    void SetUp(const Handle<ProductionDecoObject>& its);
    void OnBtnUpgrade();

private:
    void SetText(int grade);
    void OnGradeUp();
    void ShowNewLook(int grade);
    Handle<ProductionDecoObject> facility;
    int decoID = 0;  // of the kitchen's family, which shares its grade
};
