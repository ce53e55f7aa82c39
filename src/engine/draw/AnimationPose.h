#pragma once

#include <vector>

#include "engine/base/Affine.h"
#include "engine/draw/AnimationSet.h"

// How an animation set looks at one moment: its pictures from back to front, where they are and how they
// look.
struct AnimationPose {
    struct Shown {
        Ref<Sprite> sprite;
        Affine place;
        Color color;
        bool light;  // additive blending
    };
    std::vector<Shown> pictures;
    Rect bounds;

    // `clip` may be null: the parts then rest.
    void set(const AnimationSet::Skin& skin, const AnimationSet::Clip* clip, float seconds, bool loops);
};
