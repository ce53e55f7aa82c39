#pragma once

#include <string>

#include "core/tables/QuestHolder.h"

struct Sprite;

// How a quest is told to the player.
struct QuestWords {
    static std::string Goal(const Quest& quest);    // "Collect 15 × bread (bakery)"
    static Ref<Sprite> Symbol(const Quest& quest);  // picture of what it is about; may be none
};
