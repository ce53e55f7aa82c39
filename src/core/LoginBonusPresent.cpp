#include "core/LoginBonusPresent.h"

#include <algorithm>

#include "core/ItemSale.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/ItemHolder.h"

static int heldAboveLimit(int itemId) {
    if (UserDataManager::IsProductionItem(itemId))
        return UserDataManager::GetItemTotalCount() - UserDataManager::GetWarehouseCapacity(true);
    return UserDataManager::GetItemCount(itemId) - MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT();
}

LoginBonusItemTransformData LoginBonusPresent::CalcItemTransformData(const LoginBonusItem& present) {
    int id = present.presentCode, coupon = ItemSale::CouponId();
    Ref<Item> item = present.IsItemLoginBonus() ? ItemHolder::INSTANCE->FindById(id) : nullptr;
    if (!item) return {};
    int surplus = std::clamp(heldAboveLimit(id) + present.presentAmount, 0, present.presentAmount);
    if (ItemSale sale = ItemSale::Of(id); sale.IsForCoins()) return {surplus, sale.Price(surplus)};
    if (id == coupon) return {surplus, 0, 0, surplus * item->special_xp};
    int coupons = surplus * item->special_coupon;
    int tooMany = std::clamp(heldAboveLimit(coupon) + coupons, 0, coupons);
    return {surplus, 0, coupons - tooMany, tooMany * item->special_xp};
}

void LoginBonusPresent::Add(const LoginBonusItem& present, UpdatedStatus& status) {
    if (present.IsPresentBoxLoginBonus()) return;
    LoginBonusItemTransformData instead = CalcItemTransformData(present);
    auto add = [&status](PresentType type, int code, int amount) {
        if (amount) UserDataManager::AddPresentItem(type, code, amount, status, false);
    };
    add(present.presentType, present.presentCode, present.presentAmount - instead.soldItemCount);
    add(PresentType::COIN, 0, instead.coin);
    add(PresentType::ITEM, ItemSale::CouponId(), instead.couponCount);
    add(PresentType::XP, 0, instead.xp);
}
