#include "Needs.h"

#include <algorithm>

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "core/records/OrderEntity.h"
#include "core/records/ProductionData.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionItemHolder.h"

Needs::Needs() {
    for (auto [item, count] : UserDataManager::GetItemDict()) spare.set(item, count);
    auto add = [this](int item) {
        if (item > 0) spare.set(item, spare.get(item) + 1);
    };
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList()) add(tile->cropId);
    for (const auto& houses :
         {UserDataManager::GetProductionAnimalItemList(), UserDataManager::GetProductionKitchenItemList()})
        for (const Ref<ProductionData>& house : houses) {
            for (const Ref<ProductionSlot>& slot : house->slots) add(slot->itemID);
            for (int item : house->showcaseItems) add(item);
        }
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships)
        for (const Ref<ShipItem>& crate : ship->items)
            if (!crate->loaded) Take(crate->itemId, crate->itemCount);
    for (auto [slot, order] : UserDataManager::GetOrderDataDict())
        if (order)
            for (const Ref<OrderIngredient>& each : order->ingredients) Take(each->itemId, each->amount);
}

void Needs::Take(int itemId, int count) {
    int missing = std::max(count - std::max(spare.get(itemId), 0), 0);
    spare.set(itemId, spare.get(itemId) - count + missing);
    if (!missing) return;
    lacking.set(itemId, lacking.get(itemId) + missing);
    for (auto [material, needed] : ProductionItemHolder::INSTANCE->GetMaterials(itemId))
        Take(material, needed * missing);
}
