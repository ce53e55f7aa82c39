#pragma once

#include "engine/scene/Component.h"

class Image;
class ProductionDecoObject;
class Text;

// How good a shop is now, and the way to make it better.
class UiReinforcementPopup : public Component {
public:
    Handle<Image> shop;
    Handle<Text> uiGradeText, uiCoinText, uiXPText, uiTimeText;
    Handle<Object> bonuses, promise;  // what it has now; before the first grade, what it might have

    void SetUp(const Handle<ProductionDecoObject>& its);
    void OnBtnUpgrade();

private:
    void SetText(int grade);
    void OnGradeUp();
    void ShowNewLook(int grade);
    Handle<ProductionDecoObject> facility;
    int decoID = 0;  // of the shop's family, which shares its grade
};
