#include "net/wire/EventApi.h"

#include "engine/base/Fields.h"

FIELDS(GetPicnicEventReq, userId)
FIELDS(GetPicnicEventRes, session, picnicData)
FIELDS(PicnicEventDeliverReq, picnicId, charaId, updatedStatus, userId)
FIELDS(PicnicEventDeliverRes, session, boxes)
FIELDS(PicnicEventReloadItemReq, userId, picnicId, charaId)
FIELDS(PicnicEventReloadItemRes, session, picnicOrder)
FIELDS(GetBonusEventReq, userId)
FIELDS(GetBonusEventRes, session, bonusData)
FIELDS(ProdEventShowReq, getAt, userId)
FIELDS(ProdEventShowRes, session, prodEvent)
FIELDS(ProdEventStartReq, userId, prodEventId, startTime)
FIELDS(ProdEventReceiveReq, userId, prodEventId, rewardNumbers, receivedAt, updatedStatus)
FIELDS(ProdEventRewardPresentBox, boxId, boxItems, rewardNumber)
FIELDS(ProdEventReceiveRes, session, boxes)
FIELDS(SocialProdEventStatus, userId, name, nameLang, icon, point, rank, isOpen)
FIELDS(ProdEventRankingReq, prodEventId, userId)
FIELDS(ProdEventRankingRes, session, statuses)
FIELDS(ProdEventRankShowRes, session, status)
FIELDS(ProdEventPopupShownReq, checkedAt, prodEventId, userId)
FIELDS(ProdEventShortenItemsVideoReq, shortenedAt, userId, x, y)
FIELDS(ProdEventShortenItemsVideoRes, session, item)
FIELDS(ProdEventReloadOrdersVideoReq, userId, reloadAt)
FIELDS(ProdEventReloadOrdersVideoRes, session, orders)

Ref<ProdEventRewardPresentBox> ProdEventReceiveRes::GetBoxRewardOf(int rewardNumber) const {
    if (!boxes) return nullptr;
    return boxes.find(
        [&](const Ref<ProdEventRewardPresentBox>& box) { return box->rewardNumber == rewardNumber; });
}
