#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct PresentBoxItem;

// A place on the shelf that a higher level opens, and what would stand there.
class UiLockedShopButton : public Component {
public:
    Handle<Text> text;
    Handle<Image> icon;
    void Init(int unlockLevel, const PresentBoxItem& goods);
};
