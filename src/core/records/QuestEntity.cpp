#include "core/records/QuestEntity.h"

#include "engine/base/Fields.h"

NAMES(QuestType, INVALID, ITEM_ALL, ITEM_FACILITY, ITEM_SPECIFIC, ORDER_ALL, ORDER_ITEM, ORDER_CUSTOMER,
      DECO_GET_ALL, DECO_GET_CATEGORY, DECO_RANK_UP_USED_COIN, COIN_GET, PRESENT_OPEN, DOCK_SHIP_LAUNCH,
      DOCK_HELP, REWARD_VIDEO)
FIELDS(QuestData, goal, id, index, progress, unlockEndTime, unlockStartTime, watchCount,
       watchCountRefreshedAt)
FIELDS(QuestEntity, questBoxCount, questBoxId, questPoint, quests, rewardVideoQuests)
