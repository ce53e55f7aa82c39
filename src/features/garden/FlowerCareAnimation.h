#pragma once

#include "app/SE_TRACK.h"
#include "engine/scene/Component.h"

class SpriteAnimation;

// Played at a flowerbed after the player has talked to its flower or cared for it; then it destroys itself.
class FlowerCareAnimation : public Component {
public:
    Handle<SpriteAnimation> mainAnimRoot;
    SE_TRACK sound = SE_TRACK::NONE;

    void PlaySe() const;
    void OnStarted() override;
};
