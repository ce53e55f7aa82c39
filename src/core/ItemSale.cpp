#include "core/ItemSale.h"

#include <algorithm>

#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

int ItemSale::CouponId() { return setting("coupon_item_id"); }

static int roomForCoupons() {
    return MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT() - UserDataManager::GetItemCount(ItemSale::CouponId());
}

ItemSale ItemSale::Of(int itemId) {
    if (Ref<ProductionItem> goods = ProductionItemHolder::INSTANCE->FindById(itemId))
        return {itemId, PresentType::COIN, (goods->order_coin + 1) / 2};
    if (!ItemHolder::INSTANCE->IsSpecialItemOutsideCoupon(itemId)) return {itemId};
    Ref<Item> item = ItemHolder::INSTANCE->FindById(itemId);
    if (item->special_coupon <= roomForCoupons()) return {itemId, PresentType::ITEM, item->special_coupon};
    return {itemId, PresentType::XP, item->special_xp};
}

int ItemSale::Price(int count) const { return toAmount(std::int64_t(forOne) * count); }

int ItemSale::Most() const {
    int all = std::numeric_limits<int>::max();
    if (!forOne || payment == PresentType::XP) return all;
    int room =
        IsForCoins() ? MaxDirectory::COIN_UPPER_LIMIT() - UserDataManager::GetCoin() : roomForCoupons();
    return std::max(room, 0) / forOne;
}

Ref<UpdatedStatus> ItemSale::Sell(int count) const {
    UserDataManager::UseItem(itemId, count);
    UserDataManager::AddPresentRewardToData(payment, CouponId(), Price(count));  // coins and XP ignore the id
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(itemId);
    if (payment == PresentType::ITEM) status->UpdateItem(CouponId());
    return status;
}
