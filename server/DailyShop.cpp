#include "DailyShop.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/DailyShopEntity.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/ShopDailyHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "engine/base/Random.h"

int DailyShop::today() {
    std::int64_t resetHour = setting("shop_reset_time");  // in UTC: 15 is midnight in Japan
    return int((CommonUtil::DeviceTime() - resetHour * 3600000) / CommonUtil::DAY) + 1;
}

void DailyShop::offer(const List<int>& ids) {
    DailyShopEntity& shop = *GameData::INSTANCE->dailyShopList;
    shop.latestId = today();
    shop.shopSeen = false;
    shop.dailyShopItems = {};
    for (int id : ids) {
        Ref<ShopDaily> offer = ShopDailyHolder::INSTANCE->FindById(id);
        Ref<DailyShopItem> item = shop.dailyShopItems.add(make<DailyShopItem>());
        item->id = offer->id;
        item->index = shop.dailyShopItems.size() - 1;
        item->coinPrice = offer->cost_coin;
        item->jewelPrice = offer->cost_jewel;
        item->pickup = offer->pickup_flag;
        item->presentType = PresentType(offer->type);
        item->presentCode = offer->target_id;
        item->presentAmount = offer->num;
    }
}

void DailyShop::refresh() {
    if (GameData::INSTANCE->dailyShopList->latestId == today()) return;
    constexpr int FIRST_OF_1970 = 4;  // a Thursday; today() counts the days in Japan since then
    int weekday = (today() + FIRST_OF_1970) % 7;
    List<int> taken;
    for (const Ref<ShopSlot>& place : ShopSlotHolder::INSTANCE->FindAll()) {
        List<Ref<ShopDaily>> fitting;
        for (const Ref<ShopDaily>& each : ShopDailyHolder::INSTANCE->FindAll())
            if (each->slot.has(place->id) && each->dow.has(weekday) && !taken.has(each->id))
                fitting.add(each);
        if (!fitting.size()) continue;
        taken.add(fitting[randomInt(0, fitting.size())]->id);
    }
    offer(taken);
}
