#include "core/records/SecretGardenData.h"

#include "engine/base/Fields.h"

FIELDS(SecretGarden, action, arrangeCount, flowerGrowthID, index, isFertilized, lastActionAt, movieCount,
       nextGrowthAt, plantedAt, point, userID)
FIELDS(SecretGardenData, secretGardens)
FIELDS(SecretPictureBook, flowerID, userID, rewardReceivedAt)
FIELDS(SecretPictureBookData, secretPictureBooks, seriesCompletedIDs)

std::int64_t SecretGarden::GetNextReloadTimeFrom(std::int64_t time) const {
    return time - (time - plantedAt) % MILLI_SECONDS_PER_DAY + MILLI_SECONDS_PER_DAY;
}
