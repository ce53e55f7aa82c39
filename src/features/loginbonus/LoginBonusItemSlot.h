#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Image;
class Text;
struct LoginBonusItem;
struct Sprite;

// One present among others: the day of a calendar, a prize of the lucky draw, a choice. The taken ones lie in
// shade, the one that comes now shines.
class LoginBonusItemSlot : public Component {
public:
    Handle<Image> imgBackground, imgIcon;
    Handle<Text> dayText, itemCountText;
    Handle<Object> darkDisplay, receivedMarkOnDarkDisplay, unknownDisplay, haloEffect;
    Ref<Sprite> targetBackground;  // of the one that comes now

    void Init(const Ref<LoginBonusItem>& item, bool received, bool receiveTarget);
    // Without an item, it hides what it is.
    void Init(const Ref<LoginBonusItem>& item, bool received, bool receiveTarget, bool forceShowCountText,
              Color countTextColor);

    void ShowHaloEffect();
    void HideHaloEffect();
    void ShowDarkDisplay();
    void HideDarkDisplay();
    void SetReceivedMarkOnDarkDisplayVisible(bool visible);

private:
    void ShowItem(const LoginBonusItem& item, bool forceShowCountText);
};
