/*
 * Names the fields of the order, present box and inbox messages for FIELDS. A response that adds
 * nothing to ApiResponse has no list here.
 */
#include "net/wire/OrderApi.h"

#include "engine/base/Fields.h"

// Inherited members are named again in each derived type's list. PlaceOrderRes repeats the fields
// of OrderRes before its own nextBoxId, so a field added to OrderRes goes into both lists. The
// names follow the structs' spelling, as with userID in GetInboxHistoryListReq.
FIELDS(GetOrderListReq, userId)
FIELDS(GetOrderListRes, session, nextBoxId, orders)
FIELDS(OrderRes, session, coin, id, ingredients, jewel, orderId, unlockEndTime, unlockStartTime, xp)
FIELDS(PlaceOrderReq, userId, deliveredAt, updatedStatus, orderId, isBonusEnabled)
FIELDS(PlaceOrderRes, session, coin, id, ingredients, jewel, orderId, unlockEndTime, unlockStartTime, xp,
       nextBoxId)
FIELDS(CancelOrderReq, orderId, canceledAt, userId)
FIELDS(ShortenOrderWaitReq, updatedStatus, orderId, shortenedAt, userId)
FIELDS(ShortenOrderWaitWithVideoReq, orderId, shortenedAt, userId)
FIELDS(GetPresentListReq, userId)
FIELDS(GetPresentListRes, session, presentBoxes, presentCount)
FIELDS(StartPresentDeliveryReq, index, userId)
FIELDS(StartPresentDeliveryRes, session, id, unlockStartTime, unlockEndTime)
FIELDS(ShortenPresentWaitReq, updatedStatus, index, isSpecialItemActive, shortenedAt, userId)
FIELDS(OpenPresentReq, updatedStatus, index, userId, openedAt, isSpecialItemActive)
FIELDS(OpenPresentRes, session, items)
FIELDS(GetHeartDataReq, userId)
FIELDS(GetHeartDataRes, session, orderHearts)
FIELDS(GetInboxListReq, count, offset, userId)
FIELDS(GetInboxListRes, session, inboxData)
FIELDS(GetInboxHistoryListReq, count, offset, userID)
FIELDS(GetInboxHistoryListRes, session, inboxHistoryData)
FIELDS(InboxId, id, type)
FIELDS(ReceiveInboxReq, updatedStatus, inboxIDs, userId)
FIELDS(ReceiveInboxRes, session, boxList)
