#pragma once

#include "engine/base/Ref.h"

// What the player gets for watching a video.
enum class RewardVideoType : int {
    INVALID = -1,
    ORDER_SHORTEN,
    CROP_SHORTEN,
    REWARD_QUEST,
    DOCK_LOAD,
    SECRET_FIELD_GROW_SHORTEN,
    WAREHOUSE_EXTEND,
    PICNIC_ITEM_RELOAD,
    TREE_SHORTEN,
    RANDOM_BONUS_ADD,
    VIDEO_LOTTERY,
    PRODEVENT_SHORTEN_FUNC_ITEMS,
    PRODEVENT_RELOAD_ALL_ORDER
};

// Counts the videos of one kind within an hour from the first.
struct RewardVideoCountLimit {
    std::int64_t baseTime = 0;
    int count = 0;

    void AddToCount(std::int64_t now);
    int GetActualCount(std::int64_t now) const { return IsWithinTimePeriod(now) ? count : 0; }
    bool IsWithinTimePeriod(std::int64_t now) const;
};

// Whether the player may watch videos for rewards. Some kinds have a limit for each hour.
struct RewardVideosEntity {
    bool enabled = false;
    Ref<RewardVideoCountLimit> fieldShorten, orderShorten, treeShorten;  // null until the server sends them

    void AddToCount(RewardVideoType type, std::int64_t now);
    bool CanWatchVideo(RewardVideoType type, std::int64_t now) const;
};
