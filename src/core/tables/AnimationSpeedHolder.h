#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// How fast a named animation of one character plays; without a row it plays as it was drawn.
struct AnimationSpeed {
    static constexpr int CHARACTER = 1;  // value of `type`
    int id = 0;
    int type = 0;
    int target_id = 0;
    std::string name;
    float speed = 0;
};

class AnimationSpeedHolder : public BaseHolder<AnimationSpeedHolder, AnimationSpeed> {
public:
    float GetAnimationSpeed(int type, int targetId, const std::string& name) const;  // 1 without a row

private:
    void AfterLoadProcess() override;
    RowGroups<AnimationSpeed> targets;
};
