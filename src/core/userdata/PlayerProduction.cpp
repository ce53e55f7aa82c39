#include <algorithm>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Log.h"

namespace {

template <class T>
Ref<T> atCell(const List<Ref<T>>& records, int x, int y) {
    return records.find([x, y](const Ref<T>& record) { return record->x == x && record->y == y; });
}
template <class T>
void moveAll(const List<Ref<T>>& records, const PlacedDeco& to, int beforeX, int beforeY) {
    for (const Ref<T>& record : records)
        if (record->x == beforeX && record->y == beforeY) {
            record->x = to.x;
            record->y = to.y;
        }
}

// ---- Facilities: found by their cell and their deco
List<Ref<ProductionFacilityData>> facilities() {
    return GameData::INSTANCE->facilityList->productionFacilities;
}
Ref<ProductionFacilityData> facilityOf(const PlacedDeco& deco) {
    return facilities().find([&deco](const Ref<ProductionFacilityData>& facility) {
        return facility->decoId == deco.decoId && facility->x == deco.x && facility->y == deco.y;
    });
}

// ---- Husbandry and kitchens
void changeSlots(const List<Ref<ProductionData>>& records, const ProductionData& data) {
    if (!data.showcaseItems || !data.showcaseItems.size())
        logWarning("The facility at " + std::to_string(data.x) + ", " + std::to_string(data.y) +
                   " has no showcase");
    if (Ref<ProductionData> record = atCell(records, data.x, data.y)) {
        record->showcaseItems = data.showcaseItems;
        record->slots = data.slots;
    }
}
bool isProducing(const Ref<ProductionData>& record) {
    return record && record->slots && record->slots.find([](const Ref<ProductionSlot>& slot) {
        return slot->endTime > CommonUtil::DeviceTime();
    });
}

// ---- Trees
std::int64_t durationOf(int itemId) {
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    return item ? item->time * std::int64_t(1000) : 0;
}

}  // namespace

void PlayerProduction::AddProductionBuildTime(const Ref<ProductionFacilityData>& facility) {
    // What stood here before is gone: its record would make the new building look finished.
    while (Ref<ProductionFacilityData> old = facilityOf({facility->decoId, facility->x, facility->y}))
        facilities().remove(old);
    facilities().add(facility);
}
void PlayerProduction::ProductionBuildEnd(const PlacedDeco& deco) {
    if (Ref<ProductionFacilityData> facility = facilityOf(deco)) facility->completed = true;
}
void PlayerProduction::ChangeProductionBuildTime(const PlacedDeco& deco,
                                                 const Ref<ProductionFacilityData>& finished) {
    ProductionBuildEnd(deco);
    facilities().add(finished);  // `facilityOf` still finds the first record
}
void PlayerProduction::ChangeProductionBuildTime(const ProductionFacilityData& shortened) {
    if (Ref<ProductionFacilityData> facility = facilityOf({shortened.decoId, shortened.x, shortened.y})) {
        facility->buildStartTime = shortened.buildStartTime;
        facility->buildEndTime = shortened.buildEndTime;
    }
}
std::int64_t PlayerProduction::GetProductionBuildStartTime(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = facilityOf(deco);
    return facility ? facility->buildStartTime : NO_TIME;
}
std::int64_t PlayerProduction::GetProductionBuildEndTime(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = facilityOf(deco);
    return facility ? facility->buildEndTime : NO_TIME;
}
bool PlayerProduction::IsUnderBuild(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = facilityOf(deco);
    return facility && !facility->completed;
}
void PlayerProduction::ChangeBuildPosition(const PlacedDeco& deco, int beforeX, int beforeY) {
    moveAll(facilities(), deco, beforeX, beforeY);
}

// Copies that came with a subscription don't make the next one dearer.
Ref<Facility> PlayerProduction::GetNextFacilityOffer(int decoId) {
    int owned = UserDataManager::GetDecoCount(decoId) + UserDataManager::CountNumPlacedDecos(decoId) -
                UserDataManager::GetReceivedDecoCountAtFirstTimeBonus(decoId);
    Ref<Facility> offer = FacilityHolder::INSTANCE->FindByDecoId(decoId).find(
        [owned](const Ref<Facility>& row) { return row->additional_times == owned; });
    return offer && offer->unlock_lv <= UserDataManager::GetLevel() ? offer : nullptr;
}

void PlayerProduction::ChangeProductionAnimalData(const ProductionData& data) {
    changeSlots(GetProductionAnimalItemList(), data);
}
void PlayerProduction::ChangeProductionAnimalPosition(const PlacedDeco& deco, int beforeX, int beforeY) {
    moveAll(GetProductionAnimalItemList(), deco, beforeX, beforeY);
}
void PlayerProduction::SetProductionAnimalItemList(const List<Ref<ProductionData>>& items) {
    GameData::INSTANCE->animalList->items = items;
}
List<Ref<ProductionData>> PlayerProduction::GetProductionAnimalItemList() {
    return GameData::INSTANCE->animalList->items;
}
bool PlayerProduction::IsProducingSomethingInAnimalFunc(int x, int y) {
    return isProducing(atCell(GetProductionAnimalItemList(), x, y));
}
void PlayerProduction::ChangeProductionKitchenData(const ProductionData& data) {
    changeSlots(GetProductionKitchenItemList(), data);
}
void PlayerProduction::ChangeProductionKitchenPosition(const PlacedDeco& deco, int beforeX, int beforeY) {
    moveAll(GetProductionKitchenItemList(), deco, beforeX, beforeY);
}
void PlayerProduction::SetProductionKitchenItemList(const List<Ref<ProductionData>>& items) {
    GameData::INSTANCE->kitchenList->items = items;
}
List<Ref<ProductionData>> PlayerProduction::GetProductionKitchenItemList() {
    return GameData::INSTANCE->kitchenList->items;
}
bool PlayerProduction::IsProducingSomethingInKitchenFunc(int x, int y) {
    return isProducing(atCell(GetProductionKitchenItemList(), x, y));
}

void PlayerProduction::AddProductionTree(const Ref<ProductionTreeData>& tree) {
    while (Ref<ProductionTreeData> old = GetProductionTreeData(tree->x, tree->y))
        GetProductionTreeItemList().remove(old);
    GetProductionTreeItemList().add(tree);
}
Ref<ProductionTreeData> PlayerProduction::GetProductionTreeData(int x, int y) {
    return atCell(GetProductionTreeItemList(), x, y);
}
List<Ref<ProductionTreeData>> PlayerProduction::GetProductionTreeItemList() {
    return GameData::INSTANCE->treeList->items;
}
void PlayerProduction::StartProductionTree(const PlacedDeco& deco, std::int64_t duration) {
    if (Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y)) {
        tree->startTime = CommonUtil::DeviceTime();
        tree->endTime = tree->startTime + duration;
    }
}
void PlayerProduction::EndProductionTree(const PlacedDeco& deco) {
    if (Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y))
        tree->startTime = tree->endTime = 0;
}
void PlayerProduction::ShortenProductionTree(const PlacedDeco& deco, std::int64_t by) {
    // Moves only the start: whether the fruit is ripe doesn't depend on `endTime`.
    if (Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y)) tree->startTime -= by;
}
std::int64_t PlayerProduction::GetTimeForJewels(int jewels, std::int64_t left) {
    int minutes = setting("short_time");
    return std::max<std::int64_t>(std::int64_t(jewels) * minutes * 60000, left);
}
bool PlayerProduction::CanNotHarvestTreeItem(const PlacedDeco& deco, int itemId) {
    Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y);
    return tree && tree->startTime && CommonUtil::DeviceTime() < tree->startTime + durationOf(itemId);
}
std::int64_t PlayerProduction::CalculationTreeItemCompleteTime(const PlacedDeco& deco, int itemId) {
    Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y);
    return tree ? tree->startTime + durationOf(itemId) : NO_TIME;
}
void PlayerProduction::ChangeProductionTreePosition(const PlacedDeco& deco, int beforeX, int beforeY) {
    moveAll(GetProductionTreeItemList(), deco, beforeX, beforeY);
}
void PlayerProduction::ChangeProductionTreeItemID(const PlacedDeco& deco) {
    Ref<ProductionTreeData> tree = GetProductionTreeData(deco.x, deco.y);
    List<Ref<ProductionItem>> items = ProductionItemHolder::INSTANCE->FindByDecoId(deco.decoId);
    if (!tree || !items.size() || items[0]->id == tree->itemId) return;
    tree->itemId = items[0]->id;
    tree->endTime = tree->startTime + durationOf(tree->itemId);
}
bool PlayerProduction::ExistsHazmoInFarm() {
    return service<FarmCharacters>().IsOnFarm(FarmCharacters::HAZELMOTE);
}
