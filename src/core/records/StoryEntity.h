#pragma once

#include "engine/base/Map.h"

struct StoryStatus {
    bool completed = false;
};

// The stories that the player has seen, by their event_group_id (EventScriptHolder.h).
struct StoryEntity {
    Map<int, Ref<StoryStatus>> stories;
};
