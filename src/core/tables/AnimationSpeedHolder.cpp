/*
 * Finds how fast an animation plays. Loading groups the rows by target_id, so a lookup goes
 * through one target's rows and compares type and name.
 */
#include "core/tables/AnimationSpeedHolder.h"

#include "engine/base/Fields.h"

FIELDS(AnimationSpeed, id, type, target_id, name, speed)
FIELDS(AnimationSpeedHolder, rows)

float AnimationSpeedHolder::GetAnimationSpeed(int type, int targetId, const std::string& name) const {
    for (const Ref<AnimationSpeed>& row : targets.Get(targetId))
        if (row->type == type && row->name == name) return row->speed;
    return 1;
}

void AnimationSpeedHolder::AfterLoadProcess() {
    // This override replaces the base version, so it has to index the ids itself.
    IndexById();
    targets = GroupBy(&AnimationSpeed::target_id);
}
