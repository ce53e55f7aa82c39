#include "Workshop.h"

#include "Rules.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionBaseHolder.h"

namespace {

std::string cell(int x, int y) { return std::to_string(x) + ", " + std::to_string(y); }

void clear(ProductionSlot& slot) { slot.itemID = 0, slot.startTime = slot.endTime = 0; }

// The game makes a record when the player first opens the facility; until then there is none.
Ref<ProductionData> recordAt(const List<Ref<ProductionData>>& records, int x, int y, int slots,
                             int showcase) {
    Ref<ProductionData> record =
        records.find([x, y](const Ref<ProductionData>& each) { return each->x == x && each->y == y; });
    if (!record) {
        record = records.add(make<ProductionData>());
        record->x = x, record->y = y;
    }
    if (!record->slots) record->slots = {};
    if (!record->slots.size())
        for (int i = 0; i < slots; ++i) record->slots.add(make<ProductionSlot>());
    while (record->showcaseItems.size() < showcase) record->showcaseItems.add(0);
    return record;
}

}  // namespace

Workshop Workshop::at(int x, int y, bool isKitchen) {
    Ref<TileData> tile = UserDataManager::GetTileDataList().find(
        [x, y](const Ref<TileData>& each) { return each->x == x && each->y == y; });
    Workshop workshop;
    workshop.isKitchen = isKitchen;
    if (tile) {
        workshop.decoId = UserDataManager::GetDecoBaseId(tile->decoId);
        workshop.base = ProductionBaseHolder::INSTANCE->FindById(workshop.decoId);
    }
    ProductionType type = isKitchen ? ProductionType::Kitchen : ProductionType::Husbandry;
    Rules::demand(workshop.base && workshop.base->type == type,
                  std::string("no ") + (isKitchen ? "kitchen" : "husbandry") + " stands at " + cell(x, y));
    Rules::demand(!UserDataManager::IsUnderBuild({tile->decoId, x, y}),
                  "the facility at " + cell(x, y) + " isn't built yet");
    return workshop;
}

Workshop Workshop::husbandry(int x, int y, std::int64_t at) {
    Workshop workshop = Workshop::at(x, y, false);
    workshop.record = recordAt(UserDataManager::GetProductionAnimalItemList(), x, y, 2, 6);
    workshop.settle(at);
    return workshop;
}
Workshop Workshop::kitchen(int x, int y, std::int64_t at) {
    Workshop workshop = Workshop::at(x, y, true);
    workshop.record = recordAt(UserDataManager::GetProductionKitchenItemList(), x, y, 3, 7);
    workshop.settle(at);
    return workshop;
}

int Workshop::usedSlots() const {
    int used = 0;
    for (const Ref<ProductionSlot>& slot : record->slots) used += slot->itemID != 0;
    return used;
}
int Workshop::finishedGoods() const {
    int finished = 0;
    for (int item : record->showcaseItems) finished += item != 0;
    return finished;
}
bool Workshop::hasRoom(int more) const {
    return finishedGoods() + usedSlots() + more <= record->showcaseItems.size();
}

void Workshop::takeFromShowcase(int place) const {
    record->showcaseItems.removeAt(place);
    record->showcaseItems.add(0);
}

void Workshop::settle(std::int64_t now) const {
    for (const Ref<ProductionSlot>& slot : record->slots) {
        int place = record->showcaseItems.indexOf(0);
        if (!slot->itemID || slot->endTime >= now || place < 0) continue;
        record->showcaseItems[place] = slot->itemID;
        clear(*slot);
    }
    if (isKitchen) closeGaps();
}

// A kitchen works through its slots one after another, the first being the one at work.
void Workshop::closeGaps() const {
    int next = 0;
    for (int i = 0; i < record->slots.size(); ++i) {
        if (!record->slots[i]->itemID) continue;
        if (i != next) {
            *record->slots[next] = *record->slots[i];
            clear(*record->slots[i]);
        }
        ++next;
    }
}
