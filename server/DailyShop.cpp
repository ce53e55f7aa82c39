#include "DailyShop.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/DailyShopEntity.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/ShopDailyHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "engine/base/Random.h"

int DailyShop::today() {
    std::int64_t resetHour = SettingHolder::INSTANCE->FindValueByKey("shop_reset_time");  // in UTC
    return int((CommonUtil::DeviceTime() - resetHour * 3600000) / CommonUtil::DAY) + 1;
}

void DailyShop::refresh() {
    DailyShopEntity& shop = *GameData::INSTANCE->dailyShopList;
    if (shop.latestId == today()) return;
    shop.latestId = today();
    shop.shopSeen = false;
    shop.dailyShopItems = {};
    constexpr int FIRST_OF_1970 = 4;  // a Thursday
    int weekday = (today() + FIRST_OF_1970) % 7;
    List<int> taken;
    for (const Ref<ShopSlot>& place : ShopSlotHolder::INSTANCE->FindAll()) {
        List<Ref<ShopDaily>> fitting;
        for (const Ref<ShopDaily>& offer : ShopDailyHolder::INSTANCE->FindAll())
            if (offer->slot.has(place->id) && offer->dow.has(weekday) && !taken.has(offer->id))
                fitting.add(offer);
        if (!fitting.size()) continue;
        Ref<ShopDaily> offer = fitting[randomInt(0, fitting.size())];
        taken.add(offer->id);
        Ref<DailyShopItem> item = make<DailyShopItem>();
        item->id = offer->id;
        item->index = place->id - 1;
        item->coinPrice = offer->cost_coin, item->jewelPrice = offer->cost_jewel;
        item->pickup = offer->pickup_flag;
        item->presentType = PresentType(offer->type);
        item->presentCode = offer->target_id;
        item->presentAmount = offer->num;
        shop.dailyShopItems.add(item);
    }
}
