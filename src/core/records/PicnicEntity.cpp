#include "core/records/PicnicEntity.h"

#include "engine/base/Fields.h"

FIELDS(PicnicOrder, charaId, isDelivered, itemAmount, itemId, xp)
FIELDS(PicnicReward, index, point, presentCode, presentCount, presentType)
FIELDS(PicnicStatus, point, rewardReceiveCount, reloadCount)
FIELDS(Picnic, id, typeId, name, startTime, endTime, additionalPoint, orders, rewards, status)
FIELDS(PicnicEntity, picnic, picnicList)
FIELDS(PicnicBox, boxId, boxItems)
