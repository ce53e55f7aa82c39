#include "core/records/CoreEntity.h"

#include "engine/base/Fields.h"

FIELDS(CoreEntity, userId, nameLang, expansion, farmBackgroundID, farmName, icon, playerCoin, playerJewelFree,
       playerJewelPay, playerLevel, playerXp, point, playerRecyclePoint, warehouseLevel, isFarmPrivate,
       privateMode)
