#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct PresentBoxItem;

// The card of goods that are still locked: their picture, and the level that unlocks them.
class UiLockedShopButton : public Component {
public:
    Handle<Text> text;
    Handle<Image> icon;
    void Init(int unlockLevel, const PresentBoxItem& goods);
};
