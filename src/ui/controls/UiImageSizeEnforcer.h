#pragma once

#include "engine/draw/Image.h"

// Gives the image of its object the size of its picture, within limits. A maximum of 0 isn't "no limit",
// so set both. A side below its minimum makes the other one grow with it, even beyond its maximum.
class UiImageSizeEnforcer : public Component {
public:
    float minWidth = 0, minHeight = 0, maxWidth = 0, maxHeight = 0;
    bool keepAspect = false;

    Ref<Sprite> sprite() const { return object.get<Image>()->sprite; }
    void SetSprite(Ref<Sprite> to);
    void EnforceMaxSize();
};
