#pragma once

#include "engine/base/Ref.h"

struct QuestData;

// The quests of the current player: three at a time, and those that are fulfilled by watching a video.
struct QuestBoard {
    static void listen();  // call it once: from then on, players' actions count for their quests
    static void fill();    // adds the quests that are missing
    static Ref<QuestData> find(int questId);                       // refuses one that the player doesn't have
    static void countVideo(QuestData& quest);                      // refuses more than a day allows
    static void replace(QuestData& quest, std::int64_t wait = 0);  // by another, which opens after `wait` ms
};
