#pragma once

#include "engine/draw/Image.h"

// A part of a template whose one picture is set by code.
class UiImage : public Component {
public:
    Handle<Image> image;
    void Init(Ref<Sprite> sprite) { SetImageSprite(sprite); }
    void SetImageSprite(Ref<Sprite> sprite) { image->sprite = sprite; }
};
