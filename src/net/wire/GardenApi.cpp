#include "net/wire/GardenApi.h"

#include "engine/base/Fields.h"

FIELDS(SecretGardenRes, session, gardenData)
FIELDS(SecretGardenShowReq, userId)
FIELDS(SecretGardenPlantReq, fertilizeMethod, flowerGrowthID, index, isFertilized, updatedStatus, userId)
FIELDS(SecretGardenActionReq, actionType, index, remainedActionCount, updatedStatus, userId)
FIELDS(SecretGardenGrowthReq, index, userId)
FIELDS(SecretGardenReceiveReq, index, updatedStatus, userId)
FIELDS(PictureBookRewardReq, flowerID, updatedStatus, userId)
FIELDS(PictureBookRewardRes, session, rewardReceivedAt)
FIELDS(PictureBookSeriesRewardReq, seriesID, updatedStatus, userId)
