#include "core/records/RewardVideosEntity.h"

#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"

NAMES(RewardVideoType, INVALID, ORDER_SHORTEN, CROP_SHORTEN, REWARD_QUEST, DOCK_LOAD,
      SECRET_FIELD_GROW_SHORTEN, WAREHOUSE_EXTEND, PICNIC_ITEM_RELOAD, TREE_SHORTEN, RANDOM_BONUS_ADD,
      VIDEO_LOTTERY, PRODEVENT_SHORTEN_FUNC_ITEMS, PRODEVENT_RELOAD_ALL_ORDER)
FIELDS(RewardVideoCountLimit, baseTime, count)
FIELDS(RewardVideosEntity, enabled, fieldShorten, orderShorten, treeShorten)

static constexpr std::int64_t WINDOW = 3600000;

bool RewardVideoCountLimit::IsWithinTimePeriod(std::int64_t now) const { return baseTime + WINDOW >= now; }
void RewardVideoCountLimit::AddToCount(std::int64_t now) {
    if (!IsWithinTimePeriod(now)) {
        baseTime = now;
        count = 0;
    }
    ++count;
}

namespace {

struct Limited {  // a kind of video that is counted
    RewardVideoType type;
    Ref<RewardVideoCountLimit> RewardVideosEntity::*counter;
    const char* limit;
};
constexpr Limited LIMITED[] = {
    {RewardVideoType::ORDER_SHORTEN, &RewardVideosEntity::orderShorten, "reward_video_limit_order_wait"},
    {RewardVideoType::CROP_SHORTEN, &RewardVideosEntity::fieldShorten, "reward_video_limit_crop_wait"},
    {RewardVideoType::TREE_SHORTEN, &RewardVideosEntity::treeShorten, "reward_video_limit_tree_wait"},
};
const Limited* limitedKind(RewardVideoType type) {
    for (const Limited& kind : LIMITED)
        if (kind.type == type) return &kind;
    return nullptr;
}

}  // namespace

void RewardVideosEntity::AddToCount(RewardVideoType type, std::int64_t now) {
    const Limited* kind = limitedKind(type);
    if (kind && this->*kind->counter) (this->*kind->counter)->AddToCount(now);
}
bool RewardVideosEntity::CanWatchVideo(RewardVideoType type, std::int64_t now) const {
    if (type <= RewardVideoType::INVALID || type > RewardVideoType::PRODEVENT_RELOAD_ALL_ORDER) return false;
    if (const Limited* kind = limitedKind(type)) {
        Ref<Setting> limit = SettingHolder::INSTANCE->FindByKey(kind->limit);
        const Ref<RewardVideoCountLimit>& counter = this->*kind->counter;
        if (!counter || !limit || counter->GetActualCount(now) >= limit->value) return false;
    }
    return enabled;
}
