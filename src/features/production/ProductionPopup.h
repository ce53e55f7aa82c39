#pragma once

#include "engine/scene/Component.h"

class Image;
class ProductionDecoObject;
class ProductionPopupContents;
struct Sprite;

// The popup of a kitchen or an animal house. Its body is a ProductionPopupContents.
class ProductionPopup : public Component {
public:
    Handle<Image> awning, background;
    Ref<Sprite> husbandryAwning;
    Handle<Object> bodyRect, uiReinforcementButton;
    Handle<ProductionPopupContents> kitchenTemplate, husbandryTemplate;

    void SetUp(const Handle<ProductionDecoObject>& its);
    void OnBtnReinforcement();

private:
    Handle<ProductionDecoObject> facility;
};
