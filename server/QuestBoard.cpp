#include "QuestBoard.h"

#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/tables/QuestHolder.h"
#include "engine/scene/Templates.h"

namespace {

List<Ref<QuestData>>& quests() { return GameData::INSTANCE->questData->quests; }

void count(int type, int code, int amount) {
    bool completed;
    for (const Ref<QuestData>& quest : quests())
        quest->OnQuestEvent(QuestType(type), code, amount, completed);
}

void fillVideoQuests() {
    List<Ref<QuestData>>& videos = GameData::INSTANCE->questData->rewardVideoQuests;
    for (int id : QuestHolder::INSTANCE->FindIdsOfRewardVideoQuests()) {
        Ref<Quest> row = QuestHolder::INSTANCE->FindById(id);
        if (row->unlock_lv > UserDataManager::GetLevel() || UserDataManager::FindRewardVideoQuestData(id))
            continue;
        Ref<QuestData> quest = make<QuestData>();
        quest->Begin(*row);
        videos.add(quest);
    }
}

}  // namespace

// The code in src/core raises quest events through an EventList. In the game, the main scene has one; here,
// it is made for these events alone.
void QuestBoard::listen() {
    EventList* events = newObject("events")->add<EventList>().get();
    events->QuestEvent = make<GameEventIntIntInt>();
    events->QuestEvent->RegisterListener({events, count});
}

void QuestBoard::fill() {
    UserDataManager::FillQuestPlaces();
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

void QuestBoard::replace(QuestData& quest, std::int64_t wait) {
    Ref<Quest> next = UserDataManager::DrawQuest();
    if (!next) next = QuestHolder::INSTANCE->FindById(quest.id);
    if (next) quest.Begin(*next, wait);
}
