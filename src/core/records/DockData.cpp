#include "core/records/DockData.h"

#include "core/CommonUtil.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/userdata/Amount.h"
#include "engine/base/Fields.h"

FIELDS(Dock, unlockTime, unlocked)
FIELDS(ShipItem, helpCompleted, helpRequested, helpRewardSent, helperId, helperName, helperNameLang,
       helperProfileIconId, index, itemCount, itemId, loaded, updatedAt, videoWatched)
FIELDS(Ship, usingFakeArrivalTime, arrivalTime, departureTime, departureCount, index, items, rewardItem)
FIELDS(DockData, isOtherPlayer, dock, ships)

namespace {

template <class T>
Ref<T> at(const List<Ref<T>>& list, int position) {
    return list && position >= 0 && position < list.size() ? list[position] : nullptr;
}
template <class T>
void sortByIndex(const List<Ref<T>>& list) {
    list.sort([](const Ref<T>& a, const Ref<T>& b) { return a && (!b || a->index < b->index); });
}
template <class T>
void replace(const List<Ref<T>>& list, const Ref<T>& item) {
    if (item->index < 0 || item->index > list.size())
        throw Error("Index " + std::to_string(item->index) + " leaves a gap after " +
                    std::to_string(list.size()));
    if (item->index < list.size()) list.removeAt(item->index);
    list.insert(item->index, item);
}
template <class Test>
int firstWhere(const List<Ref<ShipItem>>& items, Test test) {
    for (int i = 0; i < items.size(); ++i)
        if (test(*items[i])) return i;
    return -1;
}

}  // namespace

Map<int, int> ShipItem::CalcCost(DockLoadMethod method) const {
    Map<int, int> cost;
    if (method == DockLoadMethod::ITEM) cost.set(itemId, itemCount);
    if (method == DockLoadMethod::COUPON) cost.set(COUPON_ITEM_ID, 1);
    return cost;
}
// Filling a crate pays no coins. What the goods are worth in coins comes as experience, too.
int ShipItem::CalculateXpYielded() const {
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    return item ? toAmount((std::int64_t(item->order_xp) + item->order_coin) * itemCount) : 0;
}
void ShipItem::SetHelpedBy(int userId, const std::string& name, const std::string& nameLang,
                           int profileIconId) {
    helpCompleted = true;
    helperId = userId;
    helperName = name;
    helperNameLang = nameLang;
    helperProfileIconId = profileIconId;
    updatedAt = CommonUtil::DeviceTime();
}
DockCompartmentState ShipItem::GetCompartmentState(bool otherPlayer) const {
    if (loaded)
        return helpRewardSent  ? DockCompartmentState::HELPED_THANKS
               : helpRequested ? DockCompartmentState::PACKED_NOT_ANIMATION_HELP
                               : DockCompartmentState::PACKED_NOT_ANIMATION;
    if (!helpRequested) return DockCompartmentState::NOT_PACKED_NO_HELP;
    if (!helpCompleted) return DockCompartmentState::NOT_PACKED_PLEASE_HELP;
    return otherPlayer ? DockCompartmentState::PACKED_NOT_ANIMATION_HELP
                       : DockCompartmentState::HELPED_NOT_THANKS;
}

Ref<ShipItem> Ship::GetShipItem(int position) const { return at(items, position); }
void Ship::SortItems() {
    if (items) sortByIndex(items);
}
void Ship::ReplaceShipItem(const Ref<ShipItem>& item) { replace(items, item); }
bool Ship::IsFullyLoaded() const {
    return items.size() && firstWhere(items, [](const ShipItem& i) { return !i.loaded; }) < 0;
}
bool Ship::IsHelpRequested() const { return getHelpRequestedCompartmentIndex() >= 0; }
bool Ship::IsHelpCompleted() const {
    return firstWhere(items, [](const ShipItem& i) { return i.helpCompleted; }) >= 0;
}
bool Ship::IsHelpThanked() const {
    return firstWhere(items, [](const ShipItem& i) { return i.helpRewardSent; }) >= 0;
}
bool Ship::IsHelpAbortedByOwner() const {
    return firstWhere(items,
                      [](const ShipItem& i) { return i.helpRequested && i.loaded && !i.helpCompleted; }) >= 0;
}
bool Ship::IsHelping() const { return IsHelpRequested() && !IsHelpCompleted() && !IsHelpAbortedByOwner(); }
int Ship::getHelpRequestedCompartmentIndex() const {
    return firstWhere(items, [](const ShipItem& i) { return i.helpRequested; });
}
bool Ship::CanWatchVideo(int position) const {
    return !items[position]->helpRequested &&
           firstWhere(items, [](const ShipItem& i) { return i.videoWatched; }) < 0;
}
int Ship::GetHelpRequestedItemID() const {
    for (const Ref<ShipItem>& item : items) {
        if (item->helpCompleted) return 0;
        if (item->helpRequested && !item->loaded) return item->itemId;
    }
    return 0;
}

Ref<Ship> DockData::GetShip(int index) const { return at(ships, index); }
Ref<ShipItem> DockData::GetShipItem(int shipIndex, int itemIndex) const {
    Ref<Ship> ship = GetShip(shipIndex);
    return ship ? ship->GetShipItem(itemIndex) : nullptr;
}
void DockData::SetTimeUntilShipArrives(int index, float secondsFromNow) {
    ships[index]->arrivalTime = CommonUtil::DeviceTime() + std::int64_t(secondsFromNow * 1000);
    ships[index]->usingFakeArrivalTime = true;
}
void DockData::SortShipsAndTheirItems() {
    if (!ships) return;
    sortByIndex(ships);
    for (const Ref<Ship>& ship : ships)
        if (ship) ship->SortItems();
}
void DockData::CopyFrom(const DockData& other) {
    dock = other.dock;
    ships = other.ships;
}
void DockData::ReplaceShip(const Ref<Ship>& ship) { replace(ships, ship); }
List<int> DockData::GetExistsHelpingShipItemIDs() const {
    List<int> ids;
    for (const Ref<Ship>& ship : ships)
        if (int id = ship->GetHelpRequestedItemID()) ids.add(id);
    return ids;
}
