#include <algorithm>
#include <utility>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/services/RewardedVideos.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"
#include "engine/base/Random.h"

static QuestEntity& quests() { return *GameData::INSTANCE->questData; }

void PlayerQuests::AddQuestPoints(int amount) {
    SetQuestPoints(toAmount(std::int64_t(GetQuestPoints()) + amount));
}
void PlayerQuests::SetQuestPoints(int amount) { quests().questPoint = amount; }
int PlayerQuests::GetQuestPoints() { return quests().questPoint; }
int PlayerQuests::GetTotalQuestPoints() { return quests().GetTotalQuestPoints(); }
int PlayerQuests::GetQuestBoxId() { return quests().questBoxId; }
List<Ref<QuestData>> PlayerQuests::GetQuestData() { return quests().quests; }
Ref<QuestData> PlayerQuests::FindQuestDataByIndex(int place) {
    return quests().quests.find([place](const Ref<QuestData>& quest) { return quest->index == place; });
}

// False if the player lacks the pier, the building or the tree that the quest needs.
static bool canBeDone(const Quest& quest) {
    auto isOnFarm = [](int decoId) { return UserDataManager::CountNumPlacedDecos(decoId) > 0; };
    switch (quest.type) {
        case QuestType::DOCK_SHIP_LAUNCH:
        case QuestType::DOCK_HELP: return UserDataManager::GetDockUnlocked();
        case QuestType::ITEM_FACILITY: return isOnFarm(quest.required_id);
        case QuestType::ITEM_SPECIFIC:
        case QuestType::ORDER_ITEM: {
            Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(quest.required_id);
            return item && isOnFarm(item->deco_id);
        }
        default: return true;
    }
}

// Draws one of the quests with the highest unlock levels: those for beginners wouldn't be worth it later.
Ref<Quest> PlayerQuests::DrawQuest() {
    List<Ref<Quest>> open;
    for (const Ref<Quest>& row :
         QuestHolder::INSTANCE->FindRandomQuestsByMaxLevel(UserDataManager::GetLevel()))
        if (!quests().quests.find([&](const Ref<QuestData>& held) { return held->id == row->id; }) &&
            canBeDone(*row))
            open.add(row);
    if (!open.size()) return nullptr;
    open.sort([](const Ref<Quest>& a, const Ref<Quest>& b) {
        return std::pair(a->unlock_lv, a->id) > std::pair(b->unlock_lv, b->id);
    });
    return open[randomInt(0, std::clamp(setting("quest_choice"), 1, open.size()))];
}
void PlayerQuests::FillQuestPlaces() {
    for (int place = 0; place < QuestEntity::PLACES; ++place) {
        Ref<QuestData> quest = FindQuestDataByIndex(place);
        if (quest && QuestHolder::INSTANCE->FindById(quest->id)) continue;
        Ref<Quest> row = DrawQuest();
        if (!row) return;
        if (!quest) quest = quests().quests.add(make<QuestData>());
        quest->index = place;
        quest->Begin(*row);
    }
}

// ---- Quests that are fulfilled by watching videos

List<Ref<QuestData>> PlayerQuests::GetRewardQuestInstances() {
    if (!quests().rewardVideoQuests) return nullptr;
    List<Ref<QuestData>> all;
    for (const Ref<QuestData>& quest : quests().rewardVideoQuests) all.add(quest);
    return all;
}
List<Ref<QuestData>> PlayerQuests::GetAvailableRewardQuestInstances() {
    if (!quests().rewardVideoQuests) return nullptr;
    List<Ref<QuestData>> available;
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Ref<QuestData>& quest : quests().rewardVideoQuests)
        if (quest->IsAvailableVideoQuest(now)) available.add(quest);
    return available.size() ? available : nullptr;
}
bool PlayerQuests::AreRewardVideoQuestsAvailable() { return bool(GetAvailableRewardQuestInstances()); }
bool PlayerQuests::IsAvailableVideoQuest(int id) {
    Ref<QuestData> quest = FindRewardVideoQuestData(id);
    return quest && quest->IsAvailableVideoQuest(CommonUtil::DeviceTime());
}
Ref<QuestData> PlayerQuests::FindRewardVideoQuestData(int id) {
    if (!quests().rewardVideoQuests) return nullptr;
    return quests().rewardVideoQuests.find([id](const Ref<QuestData>& quest) { return quest->id == id; });
}

// ---- Videos for rewards

bool PlayerQuests::CanWatchRewardVideo(RewardVideoType type) {
    return CanWatchRewardVideo(type, CommonUtil::DeviceTime());
}
bool PlayerQuests::CanWatchRewardVideo(RewardVideoType type, std::int64_t now) {
    return GameData::INSTANCE->rewardVideoCountLimitData->CanWatchVideo(type, now) &&
           service<RewardedVideos>().AreRewardVideosAvailable();
}
void PlayerQuests::AddToRewardVideoCount(RewardVideoType type, std::int64_t now) {
    GameData::INSTANCE->rewardVideoCountLimitData->AddToCount(type, now);
}

// ---- Special items

Map<int, Ref<SpecialItemStatus>> PlayerQuests::GetSpecialItemStatus() {
    return GameData::INSTANCE->specialItemStatusData->statusList;
}
void PlayerQuests::UseSpecialItem(int itemId, int amount) {
    constexpr std::int64_t EFFECT = 48 * 3600000;
    if (!UserDataManager::UseItem(itemId, amount)) return;
    std::int64_t now = CommonUtil::DeviceTime();
    GetSpecialItemStatus().set(itemId, make<SpecialItemStatus>(now + EFFECT, itemId, now));
}
bool PlayerQuests::IsBoosted(Boost boost) { return IsBoosted(boost, CommonUtil::DeviceTime()); }
bool PlayerQuests::IsBoosted(Boost boost, std::int64_t at) {
    Ref<SpecialItemStatus> status = GetSpecialItemStatus().get(int(boost));
    return status && at < status->endTime;
}
