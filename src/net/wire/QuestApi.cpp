#include "net/wire/QuestApi.h"

#include "engine/base/Fields.h"

FIELDS(GetQuestListRes, session, questBoxCount, questBoxId, questPoint, quests, rewardVideoQuests)
FIELDS(AchieveQuestReq, updatedStatus, userId, questId)
FIELDS(AchieveQuestRes, session, boxItems, present)
FIELDS(CancelQuestReq, userId, questId)
FIELDS(CancelQuestRes, session, goal, id, index, progress, unlockEndTime, unlockStartTime)
FIELDS(ShortenQuestWaitReq, updatedStatus, userId, shortenedAt, questId)
FIELDS(WatchRewardVideoReq, userId, watchedAt)
FIELDS(GetRewardVideoCountsReq, userId)
FIELDS(GetRewardVideoCountsRes, session, rewardVideoCountLimitData)
