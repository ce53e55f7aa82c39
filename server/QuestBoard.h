#pragma once

#include "engine/base/Ref.h"

struct QuestData;

// The quests that a player works on: three at a time, and those that a video fulfils.
struct QuestBoard {
    static constexpr int PLACES = 3;

    static void listen();  // from now on, what players do counts for their quests
    static void fill();
    static Ref<QuestData> find(int questId);   // refuses one that the player doesn't have
    static void countVideo(QuestData& quest);  // refuses more than a day allows
    static void replace(const Ref<QuestData>& quest, int secondsUntilOpen);  // by another, in its place
};
