#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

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
    Ref<Sprite> targetBackground;  // of the one that shines
    bool showsName = false;        // beside the count; a small one has no room for it

    // Without an item, it hides what it is. One is only counted where that is forced.
    void Init(const Ref<LoginBonusItem>& item, bool received, bool receiveTarget,
              bool forceShowCountText = false);

    void ShowHaloEffect();
    void ShowDarkDisplay();
    void SetReceivedMarkOnDarkDisplayVisible(bool visible);
    Tween Stamp();  // it is taken

private:
    void ShowItem(const LoginBonusItem& item, bool forceShowCountText);
};
