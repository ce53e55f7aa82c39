#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;
class Text;
struct LoginBonusItem;
struct Sprite;

// A present among others: a day of a login calendar, where received ones are dark and the current one shines,
// or a candidate of the lucky draw, where all are dark but the one under the running light.
class LoginBonusItemSlot : public Component {
public:
    Handle<Image> imgBackground, imgIcon;
    Handle<Text> dayText, itemCountText;
    Handle<Object> darkDisplay, receivedMarkOnDarkDisplay, unknownDisplay, haloEffect;
    Ref<Sprite> targetBackground;  // background of the current one
    bool showsName = false;        // besides the count; small slots have no room for it

    // Without `item`, the slot shows an unknown present. `receiveTarget`: it is the current one. A count of 1
    // is only shown with `forceShowCountText`.
    void Init(const Ref<LoginBonusItem>& item, bool received, bool receiveTarget,
              bool forceShowCountText = false);

    void ShowHaloEffect();
    void ShowDarkDisplay();
    void SetReceivedMarkOnDarkDisplayVisible(bool visible);
    Tween Stamp();  // animates that the present is taken

private:
    void ShowItem(const LoginBonusItem& item, bool forceShowCountText);
};
