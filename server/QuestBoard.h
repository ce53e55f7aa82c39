#pragma once

#include "engine/base/Ref.h"

struct QuestData;

// The quests that a player works on: three at a time, and those that a video fulfils.
struct QuestBoard {
    static void listen();  // from now on, what players do counts for their quests
    static void fill();
    static Ref<QuestData> find(int questId);                       // refuses one that the player doesn't have
    static void countVideo(QuestData& quest);                      // refuses more than a day allows
    static void replace(QuestData& quest, std::int64_t wait = 0);  // by another, which opens in so many ms
};
