#include "QuestBoard.h"

#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Random.h"
#include "engine/scene/Templates.h"

namespace {

List<Ref<QuestData>>& quests() { return GameData::INSTANCE->questData->quests; }

void count(int type, int code, int amount) {
    bool completed;
    for (const Ref<QuestData>& quest : quests())
        quest->OnQuestEvent(QuestType(type), code, amount, completed);
}

// Null when the player has all that there are.
Ref<Quest> drawQuest() {
    List<Ref<Quest>> open;
    for (const Ref<Quest>& quest :
         QuestHolder::INSTANCE->FindRandomQuestsByMaxLevel(UserDataManager::GetLevel()))
        if (!quests().find([&](const Ref<QuestData>& held) { return held->id == quest->id; }))
            open.add(quest);
    return open.size() ? open[randomInt(0, open.size())] : nullptr;
}

void begin(QuestData& quest, const Quest& row, int secondsUntilOpen) {
    quest.id = row.id;
    quest.goal = row.required_num;
    quest.progress = 0;
    quest.unlockStartTime = CommonUtil::DeviceTime();
    quest.unlockEndTime = quest.unlockStartTime + secondsUntilOpen * std::int64_t(1000);
}

void fillVideoQuests() {
    List<Ref<QuestData>>& videos = GameData::INSTANCE->questData->rewardVideoQuests;
    for (int id : QuestHolder::INSTANCE->FindIdsOfRewardVideoQuests()) {
        Ref<Quest> row = QuestHolder::INSTANCE->FindById(id);
        if (row->unlock_lv > UserDataManager::GetLevel() || UserDataManager::FindRewardVideoQuestData(id))
            continue;
        Ref<QuestData> quest = make<QuestData>();
        begin(*quest, *row, 0);
        videos.add(quest);
    }
}

}  // namespace

void QuestBoard::listen() {
    EventList* events = newObject("events")->add<EventList>().get();
    events->QuestEvent = make<GameEventIntIntInt>();
    events->QuestEvent->RegisterListener({events, count});
}

void QuestBoard::fill() {
    for (int place = 0; place < PLACES; ++place) {
        if (quests().find([place](const Ref<QuestData>& quest) { return quest->index == place; })) continue;
        Ref<Quest> row = drawQuest();
        if (!row) break;
        Ref<QuestData> quest = make<QuestData>();
        quest->index = place;
        begin(*quest, *row, 0);
        quests().add(quest);
    }
    fillVideoQuests();
}

Ref<QuestData> QuestBoard::find(int questId) {
    Ref<QuestData> quest =
        quests().find([questId](const Ref<QuestData>& held) { return held->id == questId; });
    Rules::demand(bool(quest), "the player has no quest " + std::to_string(questId));
    return quest;
}

void QuestBoard::countVideo(QuestData& quest) {
    std::int64_t now = CommonUtil::DeviceTime();
    Rules::demand(quest.IsAvailableVideoQuest(now), "no more videos count for the quest today");
    if (now >= quest.watchCountRefreshedAt) {
        quest.watchCount = 0;
        quest.watchCountRefreshedAt =
            (CommonUtil::JapanDay(now) + 1) * CommonUtil::DAY - CommonUtil::JST_OFFSET;
    }
    ++quest.watchCount;
}

void QuestBoard::replace(const Ref<QuestData>& quest, int secondsUntilOpen) {
    if (Ref<Quest> row = drawQuest()) return begin(*quest, *row, secondsUntilOpen);
    Ref<Quest> same = QuestHolder::INSTANCE->FindById(quest->id);
    begin(*quest, *same, secondsUntilOpen);
}
