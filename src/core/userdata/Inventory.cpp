/*
 * Keeps what the player owns: items, decos, cards, profile icons, dresses and the warehouse level.
 * The state lives in the records of GameData, while the holders supply the fixed rows that decide
 * types and capacities. Adding to a stock goes through addedUpTo, which applies the limit, and
 * then raises events for the display and for quests. Spending first checks the stock and reports
 * whether it was enough. Decos are counted under their stock id, so variants share one count with
 * their base.
 */
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DressData.h"
#include "core/records/ItemEntity.h"
#include "core/records/SessionData.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "core/userdata/Amount.h"

// ---- Items
int UserDataManager::GetItemCount(int itemId) { return GetItemDict().get(itemId); }
// The item must have an entry, so even an amount of 0 is refused for an item that was never
// stored.
bool UserDataManager::IsSufficientUseItemNum(int itemId, int amount) {
    return GetItemDict().has(itemId) && GetItemCount(itemId) >= amount;
}
// Takes all of the amount or nothing. The entry stays in the map when its count reaches 0.
bool UserDataManager::UseItem(int itemId, int amount) {
    bool enough = IsSufficientUseItemNum(itemId, amount);
    if (enough) {
        GetItemDict()[itemId] -= amount;
        EventList::Raise(&EventList::OnItemCountChange);
    }
    EventList::Raise(&EventList::AddToUIItemCount, itemId, -amount);
    return enough;
}
// Stores the clamped sum: with a limit of 100, adding 5 to 98 gives 100, while a stock of 120
// stays at 120. A negative amount can lower the stock to 0 but not below. Production items are
// bounded only by the range of int here, so room in the warehouse is for the caller to check.
void UserDataManager::AddItem(int itemId, int amount, bool raiseHarvestQuestEvent) {
    int before = GetItemCount(itemId);
    bool limited = !IsProductionItem(itemId);  // those share the room of the warehouse
    int limit = limited ? MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT() : std::numeric_limits<int>::max();
    GetItemDict().set(itemId, addedUpTo(limit, before, amount));
    // The choice depends on the count, not on the entry, so an item that was used up counts as
    // added again.
    EventList::Raise(before ? &EventList::OnItemCountChange : &EventList::OnItemAdd);
    if (amount <= 0 || !raiseHarvestQuestEvent) return;
    RaiseQuestEvent(QuestType::ITEM_ALL, 0, amount);
    RaiseQuestEvent(QuestType::ITEM_SPECIFIC, itemId, amount);
}
bool UserDataManager::IsProductionItem(int itemId) {
    Ref<Item> item = ItemHolder::INSTANCE->FindById(itemId);
    return item && item->type == ItemType::PRODUCTION_ITEM;
}
int UserDataManager::GetItemTypeCount() { return GetItemDict().size(); }
// Counts production items only, since they alone take up warehouse room. The sum is made in 64
// bits and clamped at the end, because each count may be as large as an int allows.
int UserDataManager::GetItemTotalCount() {
    std::int64_t total = 0;
    for (auto [id, count] : GetItemDict())
        if (IsProductionItem(id)) total += count;
    return toAmount(total);
}
// UseItem and AddItem change the map returned here, so it has to share its contents with the
// record rather than be a separate copy.
Map<int, int> UserDataManager::GetItemDict() { return GameData::INSTANCE->itemList->playerItems; }
// Replaces the whole stock without applying limits or raising events.
void UserDataManager::SetItemDict(const Map<int, int>& items) {
    GameData::INSTANCE->itemList->playerItems = items;
}

// ---- Decos
int UserDataManager::GetDecoCount(int decoId) { return GetDecoDict().get(GetDecoStockId(decoId)); }
// The limit covers placed and stored copies together, so the stock may only fill what the placed
// ones leave. With a limit of 10 and 4 placed, the room is 6, or 7 while one of those 4 is being
// put away; without that extra place the returning copy could be lost at a full stock. If the room
// is smaller than the present stock, the stock is kept.
void UserDataManager::AddDeco(int decoId, int amount, bool doNotUpdateQuests, bool beforePutAwayFarmDeco) {
    int stockId = GetDecoStockId(decoId);
    // Asks for the entry, not the count: a deco whose copies are all placed or used isn't marked
    // as new a second time.
    bool had = GetDecoDict().has(stockId);
    // A copy that is just being put away still counts as placed.
    std::int64_t room = std::int64_t(MaxDirectory::DECO_UPPER_LIMIT()) + beforePutAwayFarmDeco;
    room -= CountNumPlacedDecos(decoId);
    GetDecoDict().set(stockId, addedUpTo(room, GetDecoDict().get(stockId), amount));
    EventList::Raise(had ? &EventList::OnDecoCountChange : &EventList::OnDecoAdd);
    if (!had) GameData::INSTANCE->decoList->newPlayerDecos.add(stockId);
    if (amount <= 0 || doNotUpdateQuests) return;
    RaiseQuestEvent(QuestType::DECO_GET_ALL, 0, amount);
    // The category comes from the row of the stock id; without such a row only the general quest
    // event is raised.
    if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(stockId))
        RaiseQuestEvent(QuestType::DECO_GET_CATEGORY, int(deco->type), amount);
}
// Expects a stock id and doesn't convert it, unlike AddDeco. A used-up deco keeps its entry with
// count 0, which NeverHadDeco and AddDeco rely on.
bool UserDataManager::UseDeco(int stockId, int amount) {
    bool enough = IsSufficientUseDecoNum(stockId, amount);
    if (enough) {
        GetDecoDict()[stockId] -= amount;
        EventList::Raise(&EventList::OnDecoCountChange);
    }
    EventList::Raise(&EventList::AddToUIDecoCount, stockId, -amount);
    return enough;
}
bool UserDataManager::IsSufficientUseDecoNum(int stockId, int amount) {
    return GetDecoDict().has(stockId) && GetDecoDict().get(stockId) >= amount;
}
int UserDataManager::GetDecoTypeCount() { return GetDecoDict().size(); }
Map<int, int> UserDataManager::GetDecoDict() { return GameData::INSTANCE->decoList->playerDecos; }
void UserDataManager::SetDecoDict(const Map<int, int>& decos) {
    GameData::INSTANCE->decoList->playerDecos = decos;
}
bool UserDataManager::IsDecoNew(int stockId) {
    return GameData::INSTANCE->decoList->newPlayerDecos.has(stockId);
}
void UserDataManager::RemoveDecoFromNewList(int stockId) {
    GameData::INSTANCE->decoList->newPlayerDecos.remove(stockId);
}
bool UserDataManager::NeverHadDeco(int stockId) { return !GetDecoDict().has(stockId); }

// ---- Cards, profile icons and dresses
bool UserDataManager::HaveCard(int id) { return GetCards().has(id); }
// Both lists are filled before the event, so that listeners find the card owned and new.
void UserDataManager::AddCard(int id) {
    GetNewCards().add(id);
    GetCards().add(id);
    EventList::Raise(&EventList::OnCardAdd);
}
int UserDataManager::GetCardCount() { return GetCards().size(); }
int UserDataManager::GetNewCardCount() { return GetNewCards().size(); }
List<int> UserDataManager::GetCards() { return GameData::INSTANCE->cardList->ownCards; }
List<int> UserDataManager::GetNewCards() { return GameData::INSTANCE->cardList->newCards; }
bool UserDataManager::IsCardNew(int id) { return GetNewCards().has(id); }
void UserDataManager::RemoveFromNewCardsList(int id) { GetNewCards().remove(id); }
void UserDataManager::SetRankUpReceivedCardId(int id) {
    GameData::INSTANCE->sessionData->rankUpReceivedCard = id;
}
// The id is read before it is reset to 0, so it is handed out once and later calls give 0 until
// another is set.
int UserDataManager::GetAndConsumeRankUpReceivedCardId() {
    int id = GameData::INSTANCE->sessionData->rankUpReceivedCard;
    SetRankUpReceivedCardId(0);
    return id;
}
bool UserDataManager::HaveProfileIcon(int id) { return GameData::INSTANCE->iconList->ownIcons.has(id); }
void UserDataManager::AddProfileIcon(int id) {
    GameData::INSTANCE->iconList->ownIcons.add(id);
    GameData::INSTANCE->iconList->newIcons.add(id);
    EventList::Raise(&EventList::OnProfileIconAdd);
}
// Default dresses belong to everyone without being stored. An id without a row is never owned,
// even if it is in the stored list, and that list may still be null.
bool UserDataManager::HasCharaDress(int id) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(id);
    if (!dress) return false;
    const List<int>& owned = GameData::INSTANCE->dressData->dressIds;
    return dress->is_default_dress || (owned && owned.has(id));
}
void UserDataManager::AddCharaDress(int id) {
    if (HasCharaDress(id)) return;
    List<int>& owned = GameData::INSTANCE->dressData->dressIds;
    if (!owned) owned = {};
    // HasCharaDress also says no for an id without a row, so the list itself is checked to avoid a
    // duplicate.
    if (!owned.has(id)) owned.add(id);
}

// ---- The warehouse
int UserDataManager::GetWarehouseLevel() { return GameData::INSTANCE->coreData->warehouseLevel; }
void UserDataManager::SetWarehouseLevel(int level) { GameData::INSTANCE->coreData->warehouseLevel = level; }
void UserDataManager::AddWarehouseLevel() { ++GameData::INSTANCE->coreData->warehouseLevel; }
// Null when the table has no row for the following level.
Ref<Warehouse> UserDataManager::GetNextWarehouseLevel() {
    return WarehouseHolder::INSTANCE->FindById(GetWarehouseLevel() + 1);
}
// Adds up the room of every level reached so far, since a row holds only its own increase.
// Starting from 50 with rows of 10, 15 and 20, level 2 gives 75. Each counted video adds one more
// place, so 3 of them make it 78.
int UserDataManager::GetWarehouseCapacity(bool countMovieExpand) {
    std::int64_t capacity = MaxDirectory::InitialCapacity();
    for (const Ref<Warehouse>& level : WarehouseHolder::INSTANCE->rows)
        if (level->id <= GetWarehouseLevel()) capacity += level->capacity;
    if (countMovieExpand) capacity += GetWarehouseWatchVideoCount();
    return toAmount(capacity);
}
int UserDataManager::GetWarehouseWatchVideoCount() {
    return GameData::INSTANCE->warehouseMovieData->watchCount;
}
