#pragma once

#include "engine/base/Wait.h"
#include "engine/draw/Drawing.h"

struct AnimationSet;

class SpriteAnimation : public Drawing {  // parts that move, turn and change: characters, boxes, effects
public:
    Ref<AnimationSet> animations;
    float speed = 1;
    bool has(const std::string& name) const;
    Wait play(const std::string& name, int times = 1);  // 0 is for ever; a missing one is over at once
    void stop();
    bool playing() const;
    Event<> onEnd;  // it has played as often as it should
};
