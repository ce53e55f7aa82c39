#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/services/RewardedVideos.h"
#include "core/userdata/Amount.h"

static QuestEntity& quests() { return *GameData::INSTANCE->questData; }

void UserDataManager::AddQuestPoints(int amount) {
    SetQuestPoints(toAmount(std::int64_t(GetQuestPoints()) + amount));
}
void UserDataManager::SetQuestPoints(int amount) { quests().questPoint = amount; }
int UserDataManager::GetQuestPoints() { return quests().questPoint; }
int UserDataManager::GetTotalQuestPoints() { return quests().GetTotalQuestPoints(); }
int UserDataManager::GetQuestBoxId() { return quests().questBoxId; }
List<Ref<QuestData>> UserDataManager::GetQuestData() { return quests().quests; }

// ---- Quests that are fulfilled by watching videos

List<Ref<QuestData>> UserDataManager::GetRewardQuestInstances() {
    if (!quests().rewardVideoQuests) return nullptr;
    List<Ref<QuestData>> all;
    for (const Ref<QuestData>& quest : quests().rewardVideoQuests) all.add(quest);
    return all;
}
List<Ref<QuestData>> UserDataManager::GetAvailableRewardQuestInstances() {
    if (!quests().rewardVideoQuests) return nullptr;
    List<Ref<QuestData>> available;
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Ref<QuestData>& quest : quests().rewardVideoQuests)
        if (quest->IsAvailableVideoQuest(now)) available.add(quest);
    return available.size() ? available : nullptr;
}
bool UserDataManager::AreRewardVideoQuestsAvailable() { return bool(GetAvailableRewardQuestInstances()); }
bool UserDataManager::IsAvailableVideoQuest(int id) {
    Ref<QuestData> quest = FindRewardVideoQuestData(id);
    return quest && quest->IsAvailableVideoQuest(CommonUtil::DeviceTime());
}
Ref<QuestData> UserDataManager::FindRewardVideoQuestData(int id) {
    if (!quests().rewardVideoQuests) return nullptr;
    return quests().rewardVideoQuests.find([id](const Ref<QuestData>& quest) { return quest->id == id; });
}
void UserDataManager::IncreaseRewardQuestWatchCount(int id) {
    if (Ref<QuestData> quest = FindRewardVideoQuestData(id)) ++quest->watchCount;
}

// ---- Videos for rewards

bool UserDataManager::CanWatchRewardVideo(RewardVideoType type) {
    return CanWatchRewardVideo(type, CommonUtil::DeviceTime());
}
bool UserDataManager::CanWatchRewardVideo(RewardVideoType type, std::int64_t now) {
    return GameData::INSTANCE->rewardVideoCountLimitData->CanWatchVideo(type, now) &&
           service<RewardedVideos>().AreRewardVideosAvailable();
}
void UserDataManager::AddToRewardVideoCount(RewardVideoType type, std::int64_t now) {
    GameData::INSTANCE->rewardVideoCountLimitData->AddToCount(type, now);
}

// ---- Special items

Map<int, Ref<SpecialItemStatus>> UserDataManager::GetSpecialItemStatus() {
    return GameData::INSTANCE->specialItemStatusData->statusList;
}
void UserDataManager::UseSpecialItem(int itemId, int amount) {
    constexpr std::int64_t EFFECT = 48 * 3600000;
    if (!UseItem(itemId, amount)) return;
    std::int64_t now = CommonUtil::DeviceTime();
    GetSpecialItemStatus().set(itemId, make<SpecialItemStatus>(now + EFFECT, itemId, now));
}
