#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Image;
class UiTextTimeProgress;
struct CharaDressShop;

// One of the dress shops, drawn as a rack. A touch opens the list of its dresses.
class DressUpShopButton : public Component {
public:
    Handle<Image> image;
    Handle<UiTextTimeProgress> timeText;
    Handle<Object> remainingTimeObject, rentalCampaignDisplay, eventBonusIcon;

    void Init(const Ref<CharaDressShop>& shop);
    void OnClick();

    void OnStarted() override;

private:
    Routine Watch();
    Ref<CharaDressShop> charaDressShop;
};
