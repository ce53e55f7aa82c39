#include "core/records/OrderEntity.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"

FIELDS(OrderIngredient, itemId, amount)
FIELDS(OrderData, coin, id, ingredients, jewel, orderId, unlockEndTime, unlockStartTime, xp)
FIELDS(OrderEntity, nextBoxId, order_chase_id, orders)

int OrderData::CalcSecondsToUnlock() const { return int((unlockEndTime - CommonUtil::DeviceTime()) / 1000); }
bool OrderData::CheckUnlocked() const { return unlockEndTime < CommonUtil::DeviceTime() + 1000; }
void OrderData::SetUnlocked() { unlockEndTime = CommonUtil::DeviceTime(); }
