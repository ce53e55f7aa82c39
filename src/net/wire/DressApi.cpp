#include "net/wire/DressApi.h"

#include "engine/base/Fields.h"

FIELDS(CharaDressUpdateReq, dressId, userId)
FIELDS(CharaDressPurchaseByJewelReq, dressID, updatedStatus, userID)
FIELDS(CharaDressPurchaseReserveReq, dressId, userId)
FIELDS(CharaDressPurchaseAndroidReq, androidReceipt, updatedStatus, userId)
FIELDS(CharaDressPurchaseiOSReq, iosReceipt, updatedStatus, userId)
FIELDS(CharaDressRentalPurchaseReq, dressID, rentalPurchaseMethod, updatedStatus, userID, purchasedAt, jewel)
FIELDS(CharaDressRentalCheckReq, dressID, userID)
FIELDS(CharaDressRentalPromotionLatestReq, userId)
FIELDS(CharaDressRentalPromotionLatestRes, session, dressRentalPromotionData)
FIELDS(CharaDressPresentShowReq, dressPresentId, userId)
FIELDS(CharaDressPresentShowRes, session, alternativeJewel, dressId1, dressId2, dressId3, dressId4,
       dressPresentId, isReceived, messageEn, messageJa, messageZhTw, startTime, endTime)
FIELDS(CharaDressPresentReceiveReq, dressId, dressPresentId, isAlternativeJewelSelected, updatedStatus,
       userId)
