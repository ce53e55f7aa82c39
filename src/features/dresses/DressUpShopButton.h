#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Image;
class UiTextTimeProgress;
struct CharaDressShop;

// A rack of the dress shop. Touched, it shows what hangs there.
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
