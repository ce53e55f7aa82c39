#include "Harbour.h"

#include <utility>

#include "OrderBoard.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"

static int setting(const char* key) { return SettingHolder::INSTANCE->FindValueByKey(key); }

void Harbour::open(int ships) {
    DockData& dock = *GameData::INSTANCE->dockData;
    if (!std::exchange(dock.dock->unlocked, true)) {
        dock.dock->unlockTime = CommonUtil::DeviceTime();
        constexpr int HOME = 60, ROW = 45;
        for (int x = HOME; x <= setting("dock_unlock_open_grid_x"); x += Expansion::EXPANSION_AREA_SIZE)
            UserDataManager::SetExpansionId(CommonUtil::GetExpansionId(x, ROW));
    }
    while (dock.ships.size() < ships) dock.ships.add(emptyShip(dock.ships.size()));
}

Ref<Ship> Harbour::emptyShip(int index) {
    Ref<Ship> ship = make<Ship>();
    ship->index = index;
    ship->rewardItem = nullptr;
    List<Ref<ProductionItem>> goods = OrderBoard::whatThePlayerCanMake();
    shuffle(goods);
    for (int i = 0; i < setting("ship_compartments"); ++i) {
        Ref<ShipItem> compartment = ship->items.add(make<ShipItem>());
        compartment->index = i;
        compartment->itemId = goods[i % goods.size()]->id;
        compartment->itemCount = randomInt(1, setting("ship_item_max") + 1);
        compartment->updatedAt = CommonUtil::DeviceTime();
    }
    return ship;
}
