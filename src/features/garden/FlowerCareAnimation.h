#pragma once

#include "app/SE_TRACK.h"
#include "engine/scene/Component.h"

class SpriteAnimation;

// A small joy at a flowerbed, after a kind word or a helping hand. It plays once and is gone.
class FlowerCareAnimation : public Component {
public:
    Handle<SpriteAnimation> mainAnimRoot;
    SE_TRACK sound = SE_TRACK::NONE;

    void PlaySe() const;
    void OnStarted() override;
};
