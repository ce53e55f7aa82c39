#include "core/ExpandWarehouseByVideoUtil.h"

#include "core/GameData.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/SettingHolder.h"

// The halves begin at 07:00 and 19:00 UTC.
static std::int64_t halfDay(std::int64_t time) {
    constexpr std::int64_t OFFSET = 25200000, HALF_A_DAY = 43200000;
    return (time - OFFSET) / HALF_A_DAY;
}
static const WarehouseMovieData& videos() { return *GameData::INSTANCE->warehouseMovieData; }

int ExpandWarehouseByVideoUtil::GetVideoExpandLimit() {
    return setting("video_warehouse_extend_upper_limit");
}
bool ExpandWarehouseByVideoUtil::HasReachedVideoExpandLimit() {
    return videos().watchCount >= GetVideoExpandLimit();
}
bool ExpandWarehouseByVideoUtil::SatisfiesCoolTimeCondition(std::int64_t now) {
    return halfDay(videos().lastWatchTime) < halfDay(now);
}
bool ExpandWarehouseByVideoUtil::CanExpandWarehouseIfVideoWasShown(std::int64_t now) {
    return !HasReachedVideoExpandLimit() && SatisfiesCoolTimeCondition(now);
}
