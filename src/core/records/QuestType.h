#pragma once

// What quests ask for, and what the game tells them. The code that goes with it is an item, a category of
// decos, a customer …
enum class QuestType : int {
    INVALID = -1,
    ITEM_ALL = 1,
    ITEM_FACILITY = 2,
    ITEM_SPECIFIC = 3,
    ORDER_ALL = 11,
    ORDER_ITEM = 12,
    ORDER_CUSTOMER = 13,
    DECO_GET_ALL = 21,
    DECO_GET_CATEGORY = 22,
    DECO_RANK_UP_USED_COIN = 23,
    COIN_GET = 31,
    PRESENT_OPEN = 32,
    DOCK_SHIP_LAUNCH = 100,
    DOCK_HELP = 101,
    REWARD_VIDEO = 999  // fulfilled by watching videos, never by events
};
