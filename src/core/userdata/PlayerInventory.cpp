/*
 * Counts the player's items and decos, and keeps the cards, profile icons and warehouse level, all
 * in records of GameData. Adding and using follow one path: check or limit the amount, change the
 * map, raise the events for the display, and on adding also those for quests. An entry used down
 * to zero stays in its map, and several methods depend on that to tell "none left" from "never
 * had". Decos are stored under a stock id, which AddDeco() and GetDecoCount() derive from the deco
 * id while the other methods expect it ready.
 */
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/SessionData.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/CardHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "core/userdata/Amount.h"

// ---- Items
int PlayerInventory::GetItemCount(int itemId) { return GetItemDict().get(itemId); }
// An item without an entry is never sufficient, not even for an amount of 0, so UseItem()
// subtracts only from existing entries.
bool PlayerInventory::IsSufficientUseItemNum(int itemId, int amount) {
    return GetItemDict().has(itemId) && GetItemCount(itemId) >= amount;
}
// Raises the event for the shown count even if there are too few, and nothing is taken. So does UseDeco.
bool PlayerInventory::UseItem(int itemId, int amount) {
    bool enough = IsSufficientUseItemNum(itemId, amount);
    if (enough) {
        GetItemDict()[itemId] -= amount;
        EventList::Raise(&EventList::OnItemCountChange);
    }
    // Raised after the change and with a negative amount, since it is added to the count on
    // display.
    EventList::Raise(&EventList::AddToUIItemCount, itemId, -amount);
    return enough;
}
void PlayerInventory::AddItem(int itemId, int amount, bool raiseHarvestQuestEvent) {
    int before = GetItemCount(itemId);
    bool limited = !IsProductionItem(itemId);  // production items share the warehouse instead
    int limit = limited ? MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT() : std::numeric_limits<int>::max();
    GetItemDict().set(itemId, addedUpTo(limit, before, amount));
    // Goes by the count and not by the entry, so an item used down to 0 is announced as added when
    // it comes back. Decos differ: see AddDeco().
    EventList::Raise(before ? &EventList::OnItemCountChange : &EventList::OnItemAdd);
    // Quests are told `amount` as it was passed, not the difference in the stored count.
    if (amount <= 0 || !raiseHarvestQuestEvent) return;
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_ALL, 0, amount);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_SPECIFIC, itemId, amount);
}
bool PlayerInventory::IsProductionItem(int itemId) {
    Ref<Item> item = ItemHolder::INSTANCE->FindById(itemId);
    return item && item->type == ItemType::PRODUCTION_ITEM;
}
// Includes items whose count has dropped to 0.
int PlayerInventory::GetItemTypeCount() { return GetItemDict().size(); }
int PlayerInventory::GetItemTotalCount() {
    // Summed in 64 bits because many int counts together can exceed an int; toAmount() makes the
    // result an int again.
    std::int64_t total = 0;
    for (auto [id, count] : GetItemDict())
        if (IsProductionItem(id)) total += count;
    return toAmount(total);
}
Map<int, int> PlayerInventory::GetItemDict() { return GameData::INSTANCE->itemList->playerItems; }
void PlayerInventory::SetItemDict(const Map<int, int>& items) {
    GameData::INSTANCE->itemList->playerItems = items;
}

// ---- Decos
int PlayerInventory::GetDecoCount(int decoId) {
    return GetDecoDict().get(UserDataManager::GetDecoStockId(decoId));
}
void PlayerInventory::AddDeco(int decoId, int amount, bool doNotUpdateQuests, bool beforePutAwayFarmDeco) {
    int stockId = UserDataManager::GetDecoStockId(decoId);
    // Must be read before the count is set, which creates the entry. A deco used down to 0 still
    // has one, so it isn't marked as new a second time.
    bool had = GetDecoDict().has(stockId);
    // A copy that is just being put away still counts as placed.
    std::int64_t room = std::int64_t(MaxDirectory::DECO_UPPER_LIMIT()) + beforePutAwayFarmDeco;
    // Placed copies use up part of the limit: with a limit of 100 and 10 placed, the stock has
    // room for 90, or 91 while one of the ten is being put away.
    room -= CountNumPlacedDecos(decoId);
    GetDecoDict().set(stockId, addedUpTo(room, GetDecoDict().get(stockId), amount));
    EventList::Raise(had ? &EventList::OnDecoCountChange : &EventList::OnDecoAdd);
    if (!had) GameData::INSTANCE->decoList->newPlayerDecos.add(stockId);
    if (amount <= 0 || doNotUpdateQuests) return;
    UserDataManager::RaiseQuestEvent(QuestType::DECO_GET_ALL, 0, amount);
    if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(stockId))
        UserDataManager::RaiseQuestEvent(QuestType::DECO_GET_CATEGORY, int(deco->type), amount);
}
// Takes the stock id directly, so a caller with a deco id has to convert it first.
bool PlayerInventory::UseDeco(int stockId, int amount) {
    bool enough = IsSufficientUseDecoNum(stockId, amount);
    if (enough) {
        GetDecoDict()[stockId] -= amount;
        EventList::Raise(&EventList::OnDecoCountChange);
    }
    EventList::Raise(&EventList::AddToUIDecoCount, stockId, -amount);
    return enough;
}
bool PlayerInventory::IsSufficientUseDecoNum(int stockId, int amount) {
    return GetDecoDict().has(stockId) && GetDecoDict().get(stockId) >= amount;
}
int PlayerInventory::GetDecoTypeCount() { return GetDecoDict().size(); }
Map<int, int> PlayerInventory::GetDecoDict() { return GameData::INSTANCE->decoList->playerDecos; }
void PlayerInventory::SetDecoDict(const Map<int, int>& decos) {
    GameData::INSTANCE->decoList->playerDecos = decos;
}
bool PlayerInventory::IsDecoNew(int stockId) {
    return GameData::INSTANCE->decoList->newPlayerDecos.has(stockId);
}
void PlayerInventory::RemoveDecoFromNewList(int stockId) {
    GameData::INSTANCE->decoList->newPlayerDecos.remove(stockId);
}
// Stays false after the last copy is used, because the entry remains with a count of 0.
bool PlayerInventory::NeverHadDeco(int stockId) { return !GetDecoDict().has(stockId); }

// ---- Cards and profile icons
bool PlayerInventory::HaveCard(int id) { return GetCards().has(id); }
void PlayerInventory::AddCard(int id) {
    // The card is entered in both lists before the event, so listeners already see it as owned and
    // new.
    GetNewCards().add(id);
    GetCards().add(id);
    EventList::Raise(&EventList::OnCardAdd);
}
// Counts only cards that are in the table, as the album does.
static int countOfAlbum(const List<int>& cards) {
    int count = 0;
    for (int id : cards) count += bool(CardHolder::INSTANCE->FindById(id));
    return count;
}
// Can be smaller than the size of GetCards(), which also lists cards without a row in the table.
int PlayerInventory::GetCardCount() { return countOfAlbum(GetCards()); }
int PlayerInventory::GetNewCardCount() { return countOfAlbum(GetNewCards()); }
List<int> PlayerInventory::GetCards() { return GameData::INSTANCE->cardList->ownCards; }
List<int> PlayerInventory::GetNewCards() { return GameData::INSTANCE->cardList->newCards; }
bool PlayerInventory::IsCardNew(int id) { return GetNewCards().has(id); }
void PlayerInventory::RemoveFromNewCardsList(int id) { GetNewCards().remove(id); }
void PlayerInventory::SetRankUpReceivedCardId(int id) {
    GameData::INSTANCE->sessionData->rankUpReceivedCard = id;
}
// Reading clears the id, so a rank-up card is reported once; the next call gives 0 until another
// is set.
int PlayerInventory::GetAndConsumeRankUpReceivedCardId() {
    int id = GameData::INSTANCE->sessionData->rankUpReceivedCard;
    SetRankUpReceivedCardId(0);
    return id;
}
bool PlayerInventory::HaveProfileIcon(int id) { return GameData::INSTANCE->iconList->ownIcons.has(id); }
void PlayerInventory::AddProfileIcon(int id) {
    GameData::INSTANCE->iconList->ownIcons.add(id);
    GameData::INSTANCE->iconList->newIcons.add(id);
    EventList::Raise(&EventList::OnProfileIconAdd);
}

// ---- The warehouse
int PlayerInventory::GetWarehouseLevel() { return GameData::INSTANCE->coreData->warehouseLevel; }
void PlayerInventory::SetWarehouseLevel(int level) { GameData::INSTANCE->coreData->warehouseLevel = level; }
void PlayerInventory::AddWarehouseLevel() { ++GameData::INSTANCE->coreData->warehouseLevel; }
Ref<Warehouse> PlayerInventory::GetNextWarehouseLevel() {
    // Looks for the row one above the current level, so at the highest level there is no row to
    // find.
    return WarehouseHolder::INSTANCE->FindById(GetWarehouseLevel() + 1);
}
int PlayerInventory::GetWarehouseCapacity(bool countMovieExpand) {
    std::int64_t capacity = MaxDirectory::InitialCapacity();
    // A level's capacity adds to those below it: starting from 50, with 10 for each of the levels
    // 1 to 3, a player at level 2 has 70.
    for (const Ref<Warehouse>& level : WarehouseHolder::INSTANCE->rows)
        if (level->id <= GetWarehouseLevel()) capacity += level->capacity;
    // A watched video adds one place, so 4 videos turn that 70 into 74.
    if (countMovieExpand) capacity += GetWarehouseWatchVideoCount();
    return toAmount(capacity);
}
int PlayerInventory::GetWarehouseWatchVideoCount() {
    return GameData::INSTANCE->warehouseMovieData->watchCount;
}
