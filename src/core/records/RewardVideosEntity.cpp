#include "core/records/RewardVideosEntity.h"

#include "engine/base/Fields.h"

FIELDS(RewardVideoCountLimit, baseTime, count)
FIELDS(RewardVideosEntity, enabled, fieldShorten, orderShorten, treeShorten)

static constexpr std::int64_t WINDOW = 3600000;

bool RewardVideoCountLimit::IsWithinTimePeriod(std::int64_t now) const { return baseTime + WINDOW >= now; }
void RewardVideoCountLimit::AddToCount(std::int64_t now) {
    if (!IsWithinTimePeriod(now)) baseTime = now, count = 0;
    ++count;
}
