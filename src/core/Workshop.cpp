#include "core/Workshop.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"

namespace {

constexpr int ANIMALS = 2, MOST_ANIMALS = 6, MOST_KITCHEN_SLOTS = 7;

int firstKitchenSlots() { return setting("function_init_open_slot"); }

void clear(ProductionSlot& slot) {
    slot.itemID = 0;
    slot.startTime = slot.endTime = 0;
}

// Moves the used slots to the front: a kitchen works through them one after another.
void closeGaps(const List<Ref<ProductionSlot>>& slots) {
    int next = 0;
    for (const Ref<ProductionSlot>& slot : slots) {
        if (!slot->itemID) continue;
        ProductionSlot& free = *slots[next++];
        if (&free == &*slot) continue;
        free = *slot;
        clear(*slot);
    }
}

}  // namespace

Workshop::Workshop(int deco, const Ref<ProductionData>& its)
    : decoId(UserDataManager::GetDecoStockId(deco)),
      base(ProductionBaseHolder::INSTANCE->FindById(decoId)),
      record(its) {
    // Received records may lack these lists.
    if (!record->slots) record->slots = {};
    if (!record->showcaseItems) record->showcaseItems = {};
    if (!record->unknownItems) record->unknownItems = {};
    int slots = record->slots.size() ? 0 : IsKitchen() ? firstKitchenSlots() : ANIMALS;
    for (int i = 0; i < slots; ++i) AddSlot();
    while (record->showcaseItems.size() < (IsKitchen() ? MOST_KITCHEN_SLOTS : MOST_ANIMALS))
        record->showcaseItems.add(0);
    SetAsideWhatIsUnknown();
}

// Moves goods that are no longer in the tables out of the showcase, where they would take a place for good:
// nobody can collect them. They come back when the tables have them again.
void Workshop::SetAsideWhatIsUnknown() const {
    auto isKnown = [](int item) { return bool(ProductionItemHolder::INSTANCE->FindById(item)); };
    List<int> before = std::exchange(record->unknownItems, {});
    bool isAnyUnknown = false;
    for (int& item : record->showcaseItems) {
        if (!item || isKnown(item)) continue;
        record->unknownItems.add(std::exchange(item, 0));
        isAnyUnknown = true;
    }
    if (isAnyUnknown) TakeFromShowcase({});
    for (int item : before) {
        int place = record->showcaseItems.indexOf(0);
        if (isKnown(item) && place >= 0)
            record->showcaseItems[place] = item;
        else
            record->unknownItems.add(item);
    }
}

Workshop Workshop::Own(int decoId, int x, int y) {
    Ref<ProductionBase> base =
        ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoStockId(decoId));
    List<Ref<ProductionData>> records = base && base->type == ProductionType::Kitchen
                                            ? UserDataManager::GetProductionKitchenItemList()
                                            : UserDataManager::GetProductionAnimalItemList();
    Ref<ProductionData> record =
        records.find([x, y](const Ref<ProductionData>& each) { return each->x == x && each->y == y; });
    if (!record) {
        record = records.add(make<ProductionData>());
        record->x = x;
        record->y = y;
    }
    return {decoId, record};
}

bool Workshop::IsKitchen() const { return base && base->type == ProductionType::Kitchen; }
int Workshop::UsedSlots() const {
    int used = 0;
    for (const Ref<ProductionSlot>& slot : record->slots) used += slot->itemID != 0;
    return used;
}
int Workshop::FinishedGoods() const {
    int finished = 0;
    for (int item : record->showcaseItems) finished += item != 0;
    return finished;
}
bool Workshop::HasRoom(int more) const {
    return FinishedGoods() + UsedSlots() + more <= record->showcaseItems.size();
}

// ---- What it makes
List<Ref<ProductionItem>> Workshop::Products() const {
    return ProductionItemHolder::INSTANCE->FindInOrderOfLevels(decoId);
}
bool Workshop::CanMake(const ProductionItem& item) const {
    return item.deco_id == decoId && item.unlock_lv <= UserDataManager::GetLevel();
}
std::int64_t Workshop::TimeFor(const ProductionItem& item, std::int64_t now) const {
    std::int64_t time = item.time * std::int64_t(1000);
    if (!IsKitchen()) return time;
    if (UserDataManager::GetFunctionGrade(decoId))
        time -= UserDataManager::CalcLengthGradeUpTimeBonus(time, decoId);
    return UserDataManager::IsBoosted(Boost::FAST_KITCHENS, now) ? time / 2 : time;
}
void Workshop::Feed(int slot, std::int64_t now) const {
    Ref<ProductionItem> product = Products()[0];
    *record->slots[slot] = {now + TimeFor(*product, now), product->id, now};
}
void Workshop::Cook(const ProductionItem& dish, std::int64_t now) const {
    closeGaps(record->slots);
    int next = UsedSlots();
    std::int64_t start = next ? record->slots[next - 1]->endTime : now;
    *record->slots[next] = {start + TimeFor(dish, now), dish.id, start};
}

// ---- What is finished
List<Workshop::Finished> Workshop::Settle(std::int64_t now) const {
    List<Finished> finished;
    for (int i = 0; i < record->slots.size(); ++i) {
        ProductionSlot& slot = *record->slots[i];
        int place = record->showcaseItems.indexOf(0);
        if (!slot.itemID || slot.endTime >= now || place < 0) continue;
        record->showcaseItems[place] = slot.itemID;
        finished.add({slot.itemID, i});
        clear(slot);
    }
    if (IsKitchen()) closeGaps(record->slots);
    return finished;
}
// An end at 0 is long past: the next Settle() moves the goods to the showcase.
void Workshop::FinishSlot(int index, std::int64_t now) const {
    const List<Ref<ProductionSlot>>& slots = record->slots;
    slots[index]->startTime = slots[index]->endTime = 0;
    if (!IsKitchen()) return;
    std::int64_t next = now;
    for (int i = index + 1; i < slots.size() && slots[i]->itemID; ++i) {
        std::int64_t length = slots[i]->endTime - slots[i]->startTime;
        slots[i]->startTime = next;
        slots[i]->endTime = next += length;
    }
}
void Workshop::FinishAll() const {
    for (const Ref<ProductionSlot>& slot : record->slots) slot->startTime = slot->endTime = 0;
}
std::int64_t Workshop::NextEnd() const {
    std::int64_t next = std::numeric_limits<std::int64_t>::max();
    for (const Ref<ProductionSlot>& slot : record->slots)
        if (slot->itemID) next = std::min(next, slot->endTime);
    return next;
}
std::int64_t Workshop::LastEnd() const {
    std::int64_t last = 0;
    for (const Ref<ProductionSlot>& slot : record->slots)
        if (slot->itemID) last = std::max(last, slot->endTime);
    return last;
}
void Workshop::TakeFromShowcase(List<int> places) const {
    const List<int>& items = record->showcaseItems;
    for (int place : places) items[place] = 0;
    int next = 0;
    for (int item : items)
        if (item) items[next++] = item;
    while (next < items.size()) items[next++] = 0;
}
void Workshop::Give(const ProductionItem& item, int count) const {
    UserDataManager::AddItem(item.id, count, true);
    UserDataManager::AddExp(item.xp * count);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_FACILITY, decoId, count);
}

// ---- Its size
bool Workshop::HasAllSlots() const {
    return record->slots.size() >= (IsKitchen() ? MOST_KITCHEN_SLOTS : MOST_ANIMALS);
}
int Workshop::PriceOfNextSlot() const {
    // price_slot3 is for the third animal, or for the first slot that a kitchen doesn't have from the start.
    int prices[] = {base->price_slot3, base->price_slot4, base->price_slot5, base->price_slot6};
    int bought = record->slots.size() - (IsKitchen() ? firstKitchenSlots() : ANIMALS);
    return prices[std::clamp(bought, 0, 3)];
}
void Workshop::AddSlot() const { record->slots.add(make<ProductionSlot>()); }
int Workshop::BoughtSlots() const { return record->slots.size() - firstKitchenSlots(); }
