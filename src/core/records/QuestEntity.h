#pragma once

#include "core/records/QuestType.h"
#include "engine/base/List.h"

struct Quest;

// A quest that the player is working on. What it asks for stands in the quest table.
struct QuestData {
    int goal = 0;
    int id = 0;     // its row in the quest table
    int index = 0;  // its place: the player has several at a time
    int progress = 0;
    std::int64_t unlockEndTime = 0, unlockStartTime = 0;
    int watchCount = 0;                      // videos watched today, if they fulfil the quest
    std::int64_t watchCountRefreshedAt = 0;  // when `watchCount` begins anew

    void Begin(const Quest& row, std::int64_t wait = 0);  // starts it after `wait` ms

    // Something happened in the game: true when it counts for this quest. A variant of a facility counts as
    // the facility itself.
    bool OnQuestEvent(QuestType type, int code, int amount, bool& completed);
    bool IsVideoQuest() const;
    int GetVideoQuestMaxWatchCount() const;
    bool IsAvailableVideoQuest(std::int64_t now) const;
};

// The player's quests, and the box that their points fill.
struct QuestEntity {
    static constexpr int PLACES = 3;

    int questBoxCount = 0;  // boxes filled so far
    int questBoxId = 0;     // the box that the quest points fill
    int questPoint = 0;     // points in the box
    List<Ref<QuestData>> quests;
    List<Ref<QuestData>> rewardVideoQuests;

    int GetTotalQuestPoints() const;  // how many points the box needs
};
