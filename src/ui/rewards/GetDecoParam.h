#pragma once

#include "engine/draw/Image.h"

// The pictures of one prize of the lottery.
class GetDecoParam : public Component {
public:
    Handle<Image> decoImage, rearityImage, newImage;
    void SetDecoImage(Ref<Sprite> sprite) { decoImage->sprite = sprite; }
};
