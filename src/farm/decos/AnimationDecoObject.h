#pragma once

#include "farm/decos/DecoObject.h"

class SpriteAnimation;

// A deco that moves on its own. Its animations are named like its picture.
class AnimationDecoObject : public DecoObject {
public:
    void SetAnimation(const std::string& clip);
    void OnCreated() override;

protected:
    SpriteAnimation& Animation() const;
    void Flip() override;

private:
    std::string clip;
};
