#include "features/shop/ShopGoods.h"

#include "core/CommonUtil.h"

bool ShopGoods::IsGone() const { return endTime && endTime <= CommonUtil::DeviceTime(); }
