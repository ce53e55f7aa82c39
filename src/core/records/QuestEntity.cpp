#include "core/records/QuestEntity.h"

#include <limits>

#include "core/CommonUtil.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"
#include "engine/base/Fields.h"

NAMES(QuestType, INVALID, ITEM_ALL, ITEM_FACILITY, ITEM_SPECIFIC, ORDER_ALL, ORDER_ITEM, ORDER_CUSTOMER,
      DECO_GET_ALL, DECO_GET_CATEGORY, DECO_RANK_UP_USED_COIN, COIN_GET, PRESENT_OPEN, DOCK_SHIP_LAUNCH,
      DOCK_HELP, REWARD_VIDEO)
FIELDS(QuestData, goal, id, index, progress, unlockEndTime, unlockStartTime, watchCount,
       watchCountRefreshedAt)
FIELDS(QuestEntity, questBoxCount, questBoxId, questPoint, quests, rewardVideoQuests)

void QuestData::Begin(const Quest& row, std::int64_t wait) {
    id = row.id;
    goal = row.required_num;
    progress = 0;
    unlockStartTime = CommonUtil::DeviceTime();
    unlockEndTime = unlockStartTime + wait;
}

bool QuestData::OnQuestEvent(QuestType type, int code, int amount, bool& completed) {
    completed = false;
    Ref<Quest> quest = QuestHolder::INSTANCE->FindById(id);
    if (!quest || CommonUtil::DeviceTime() < unlockEndTime || type != quest->type) return false;
    if (type == QuestType::ITEM_FACILITY)
        if (auto variant = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(code))
            code = variant->base_deco_id;
    if (code != quest->required_id || progress >= quest->required_num) return false;
    progress = toAmount(std::int64_t(progress) + amount);
    completed = progress >= quest->required_num;
    return true;
}
bool QuestData::IsVideoQuest() const {
    Ref<Quest> quest = QuestHolder::INSTANCE->FindById(id);
    return quest && quest->type == QuestType::REWARD_VIDEO;
}
int QuestData::GetVideoQuestMaxWatchCount() const {
    Ref<Quest> quest = QuestHolder::INSTANCE->FindById(id);
    bool paysJewels = quest && quest->reward_jewel >= 1;
    Ref<Setting> limit = SettingHolder::INSTANCE->FindByKey(
        paysJewels ? "jewel_video_quest_limit_per_interval" : "coin_video_quest_limit_per_interval");
    return limit ? limit->value : std::numeric_limits<int>::max();
}
bool QuestData::IsAvailableVideoQuest(std::int64_t now) const {
    return IsVideoQuest() && (watchCount < GetVideoQuestMaxWatchCount() || now >= watchCountRefreshedAt);
}

int QuestEntity::GetTotalQuestPoints() const {
    Ref<Box> box = BoxHolder::INSTANCE->FindById(questBoxId);
    return box ? box->quest_point : std::numeric_limits<int>::max();  // a box that isn't there never fills
}
