#pragma once

#include <cstdint>

#include "engine/base/List.h"
#include "engine/base/Map.h"

enum class Boost : int;
struct Quest;
struct QuestData;
enum class RewardVideoType : int;
struct SpecialItemStatus;

// Quests, reward videos and special items. See UserDataManager.
class PlayerQuests {
public:
    static void AddQuestPoints(int amount);
    static void SetQuestPoints(int amount);
    static int GetQuestPoints();
    static int GetTotalQuestPoints();  // how many points the quest box needs
    static int GetQuestBoxId();
    static List<Ref<QuestData>> GetQuestData();
    static Ref<QuestData> FindQuestDataByIndex(int place);  // null if this place has no quest
    static Ref<Quest> DrawQuest();  // that fits the level and the farm; null when all of them are under way
    static void FillQuestPlaces();  // also replaces quests that are no longer in the tables
    static bool AreRewardVideoQuestsAvailable();
    static List<Ref<QuestData>> GetRewardQuestInstances();
    static Ref<QuestData> FindRewardVideoQuestData(int id);
    static List<Ref<QuestData>> GetAvailableRewardQuestInstances();  // null when there is none
    static bool IsAvailableVideoQuest(int id);
    static bool CanWatchRewardVideo(RewardVideoType type);
    static bool CanWatchRewardVideo(RewardVideoType type, std::int64_t now);
    static void AddToRewardVideoCount(RewardVideoType type, std::int64_t now);
    static Map<int, Ref<SpecialItemStatus>> GetSpecialItemStatus();
    static void UseSpecialItem(int itemId, int amount);
    static bool IsBoosted(Boost boost);  // the special item for it is active
    static bool IsBoosted(Boost boost, std::int64_t at);
};
