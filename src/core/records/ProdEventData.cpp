#include "core/records/ProdEventData.h"

#include "engine/base/Fields.h"

FIELDS(ProdEventReward, presentAmount, presentCode, presentType, requiredPoint, rewardNumber)
FIELDS(ProdEventBonusPoint, decoA, decoB, dressA, dressB)
FIELDS(ProdEventSetting, id, prodEventJsonId, startTime, endTime, aggregationCompletedAt,
       resultAnnouncementEndedAt, name, nameEn, nameZHTW, rewards, bonusInfo)
FIELDS(ProdEventHistory, point, prodEventId, rank, startTime, endTime)
FIELDS(ProdEventPopupShownData, lastCheckedAt, lastCheckedProdEventId)
FIELDS(ProdEventStatus, point, rank, joinedAt, receivedRewards)
FIELDS(ProdEventVideoShorten, decoId, shortenedAt, shortenedCount)
FIELDS(ProdEventVideoOrderReloadHistory, reloadAt, reloadCount)
FIELDS(ProdEventData, prodEvent, histories, popup, status, videoShortenHistories, videoOrderReloadHistory)
