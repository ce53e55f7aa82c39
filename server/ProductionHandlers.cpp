// Facilities: their building, what they make, and the room in the warehouse.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "Workshop.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "net/wire/ProductionApi.h"

namespace {

void tell(const ProductionData& record, ProductionRes& answer) {
    answer.showcaseItems = record.showcaseItems;
    answer.slots = record.slots;
    answer.x = record.x, answer.y = record.y;
}

// ---- Building
Ref<ProductionFacilityData> buildingAt(int x, int y) {
    Ref<ProductionFacilityData> building = GameData::INSTANCE->facilityList->productionFacilities.find(
        [x, y](const Ref<ProductionFacilityData>& each) {
            return each->x == x && each->y == y && !each->completed;
        });
    Rules::demand(bool(building),
                  "nothing is being built at " + std::to_string(x) + ", " + std::to_string(y));
    return building;
}

void hurryBuilding(const ShortenBuildFacilityReq& request, ShortenBuildFacilityRes& answer) {
    Ref<ProductionFacilityData> building = buildingAt(request.x, request.y);
    Rules::payJewels(Rules::jewelsFor(building->buildEndTime, request.shortenedAt));
    building->buildEndTime = Rules::timeOf(request.shortenedAt);
    Balance::compare(request.updatedStatus, {}, "hurrying a building");
    answer.buildStartTime = building->buildStartTime, answer.buildEndTime = building->buildEndTime;
    answer.completed = building->completed;
    answer.decoId = building->decoId;
    answer.x = building->x, answer.y = building->y;
}

void openBuilding(const CompleteBuildFacilityReq& request, ApiResponse&) {
    Ref<ProductionFacilityData> building = buildingAt(request.x, request.y);
    Rules::demand(Rules::isOver(building->buildEndTime), "the building isn't done");
    building->completed = true;
}

// Each further one costs more.
void buyFacility(const FacilityBuyReq& request, ApiResponse&) {
    int id = request.decoId;
    int owned = UserDataManager::GetDecoCount(id) + UserDataManager::CountNumPlacedDecos(id);
    Ref<Facility> offer = FacilityHolder::INSTANCE->FindByDecoId(id).find(
        [owned](const Ref<Facility>& row) { return row->additional_times == owned; });
    Rules::demand(bool(offer), "there is no further facility " + std::to_string(id) + " for sale");
    Rules::demand(offer->unlock_lv <= UserDataManager::GetLevel(),
                  "the level allows no further facility " + std::to_string(id));
    Rules::payJewels(offer->unlock_jewel_num);
    UserDataManager::AddDeco(id, 1);
    UpdatedStatus counts;
    counts.UpdateDeco(id);
    Balance::compare(request.updatedStatus, counts, "buying a facility");
}

void raiseGrade(const FunctionUpGradesReq& request, ApiResponse&) {
    Workshop kitchen = Workshop::kitchen(request.x, request.y, CommonUtil::DeviceTime());
    Ref<FoodFunctionUpgrade> next = FoodFunctionUpgradeHolder::INSTANCE->FindById(request.grade);
    Rules::demand(next && request.grade == UserDataManager::GetFunctionGrade(kitchen.decoId) + 1,
                  "grade " + std::to_string(request.grade) + " isn't the next one");
    int opened =
        kitchen.record->slots.size() - SettingHolder::INSTANCE->FindValueByKey("function_init_open_slot");
    Rules::demand(opened >= next->required_slot_count, "the kitchen has too few places for the grade");
    UpdatedStatus counts;
    for (auto [id, amount] : next->GetUpgradeRequiredItemCosts()) {
        Rules::payItems(id, amount);
        counts.UpdateItem(id);
    }
    UserDataManager::SetFunctionGrade(kitchen.decoId, request.grade);
    Balance::compare(request.updatedStatus, counts, "raising a kitchen's grade");
}

// A level brought a facility, and the player has none of it.
void addLevelsFacility(const DecosAddProductionReq& request, DecosAddProductionRes& answer) {
    int id = request.decoId;
    Ref<Level> level = LevelHolder::INSTANCE->FindByLevelUpDecoId(id);
    answer.isAdded = level && level->id <= UserDataManager::GetLevel() &&
                     !UserDataManager::GetDecoCount(id) && !UserDataManager::CountNumPlacedDecos(id);
    if (answer.isAdded) UserDataManager::AddDeco(id, 1);
}

// ---- Husbandry: every slot works for itself, and all make the same
Ref<ProductionItem> productOf(const Workshop& husbandry) {
    List<Ref<ProductionItem>> products = ProductionItemHolder::INSTANCE->FindByDecoId(husbandry.decoId);
    Rules::demand(products.size() && products[0]->unlock_lv <= UserDataManager::GetLevel(),
                  "deco " + std::to_string(husbandry.decoId) + " makes nothing yet");
    return products[0];
}

Ref<ProductionSlot> slotAt(const Workshop& workshop, int index) {
    Rules::demand(index >= 0 && index < workshop.record->slots.size(),
                  "there is no slot " + std::to_string(index));
    return workshop.record->slots[index];
}

void feed(const StartProductionItemAnimalReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.productionStratTime);
    Workshop husbandry = Workshop::husbandry(request.x, request.y, at);
    Ref<ProductionItem> product = productOf(husbandry);
    for (int index : request.slotIndexes) {
        Ref<ProductionSlot> slot = slotAt(husbandry, index);
        Rules::demand(!slot->itemID, "slot " + std::to_string(index) + " is at work");
        Rules::demand(husbandry.hasRoom(1), "the showcase is full");
        slot->itemID = product->id;
        slot->startTime = at, slot->endTime = at + product->time * std::int64_t(1000);
    }
    tell(*husbandry.record, answer);
}

void hurryAnimal(const ShortenProductionAnimalReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.shortenedAt);
    Workshop husbandry = Workshop::husbandry(request.x, request.y, at);
    Ref<ProductionSlot> slot = slotAt(husbandry, request.slotIndex);
    Rules::payJewels(Rules::jewelsFor(slot->endTime, at));
    slot->startTime = slot->endTime = 0;
    husbandry.settle(at);
    Balance::compare(request.updatedStatus, {}, "hurrying an animal");
    tell(*husbandry.record, answer);
}

void give(const Workshop& from, const ProductionItem& product, int count, int xp) {
    Rules::demandRoomInWarehouse(count);
    UserDataManager::AddItem(product.id, count, true);
    UserDataManager::AddExp(xp);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_FACILITY, from.decoId, count);
}

void collectFromAnimals(const TakeProductionItemAnimalReq& request, ApiResponse&) {
    Workshop husbandry = Workshop::husbandry(request.x, request.y, Rules::timeOf(request.acquiredAt));
    Ref<ProductionItem> product = productOf(husbandry);
    Rules::demand(request.count > 0 && request.count <= husbandry.finishedGoods(),
                  std::to_string(request.count) + " of what the animals make aren't ready");
    int times = request.count * (Rules::isBoosted(Rules::DOUBLE_ANIMAL_PRODUCTS) ? 2 : 1);
    give(husbandry, *product, times, product->xp * times);
    for (int i = 0; i < request.count; ++i) husbandry.takeFromShowcase(husbandry.finishedGoods() - 1);
    UpdatedStatus counts;
    counts.UpdateItem(product->id);
    Balance::compare(request.updatedStatus, counts, "collecting from animals");
}

int priceOfNextSlot(const Workshop& workshop, int number) {
    const ProductionBase& base = *workshop.base;
    int prices[] = {base.price_slot3, base.price_slot4, base.price_slot5, base.price_slot6};
    Rules::demand(number >= 3 && number <= 6, "the facility has all its slots");
    return prices[number - 3];
}

void addAnimal(const ExpandProductionSlotAnimalReq& request, ApiResponse&) {
    Workshop husbandry = Workshop::husbandry(request.x, request.y, CommonUtil::DeviceTime());
    Rules::payCoins(priceOfNextSlot(husbandry, husbandry.record->slots.size() + 1));
    husbandry.record->slots.add(make<ProductionSlot>());
    Balance::compare(request.updatedStatus, {}, "opening a place for an animal");
}

// ---- Kitchens: one dish after another
std::int64_t cookingTime(const Workshop& kitchen, const ProductionItem& dish) {
    std::int64_t time = dish.time * std::int64_t(1000);
    if (UserDataManager::GetFunctionGrade(kitchen.decoId))
        time -= UserDataManager::CalcLengthGradeUpTimeBonus(time, kitchen.decoId);
    return Rules::isBoosted(Rules::FAST_KITCHENS) ? time / 2 : time;
}

void cook(const StartProductionItemKitchenReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.productionStratTime);
    Workshop kitchen = Workshop::kitchen(request.x, request.y, at);
    Ref<ProductionItem> dish = ProductionItemHolder::INSTANCE->FindById(request.itemId);
    Rules::demand(dish && dish->deco_id == kitchen.decoId && dish->unlock_lv <= UserDataManager::GetLevel(),
                  "the kitchen can't make item " + std::to_string(request.itemId));
    int used = kitchen.usedSlots();
    Rules::demand(used < kitchen.record->slots.size(), "the kitchen has enough to do");
    Rules::demand(kitchen.hasRoom(1), "the showcase is full");

    UpdatedStatus counts;
    for (auto [id, amount] : ProductionItemHolder::INSTANCE->GetMaterials(dish->id)) {
        Rules::payItems(id, amount);
        counts.UpdateItem(id);
    }
    ProductionSlot& slot = *kitchen.record->slots[used];
    slot.itemID = dish->id;
    slot.startTime = used ? kitchen.record->slots[used - 1]->endTime : at;
    slot.endTime = slot.startTime + cookingTime(kitchen, *dish);
    Balance::compare(request.updatedStatus, counts, "cooking");
    tell(*kitchen.record, answer);
}

// What waits behind the first dish moves up.
void hurryKitchen(const ShortenProductionKitchenReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.shortenedAt);
    Workshop kitchen = Workshop::kitchen(request.x, request.y, at);
    const List<Ref<ProductionSlot>>& slots = kitchen.record->slots;
    Rules::demand(kitchen.usedSlots() > 0, "the kitchen has nothing to do");
    Rules::payJewels(Rules::jewelsFor(slots[0]->endTime, at));
    slots[0]->startTime = slots[0]->endTime = 0;
    std::int64_t next = at;
    for (int i = 1; i < slots.size() && slots[i]->itemID; ++i) {
        std::int64_t length = slots[i]->endTime - slots[i]->startTime;
        slots[i]->startTime = next;
        slots[i]->endTime = next += length;
    }
    kitchen.settle(at);
    Balance::compare(request.updatedStatus, {}, "hurrying a kitchen");
    tell(*kitchen.record, answer);
}

void collectFromKitchen(const TakeProductionItemKitchenReq& request, ApiResponse&) {
    Workshop kitchen = Workshop::kitchen(request.x, request.y, Rules::timeOf(request.acquiredAt));
    UpdatedStatus counts;
    List<int> places;
    for (int place : request.showcaseIndexes) places.add(place);
    places.sort(
        [](int a, int b) { return a > b; });  // from the last on, so that the others stay where they are
    for (int place : places) {
        Rules::demand(place >= 0 && place < kitchen.record->showcaseItems.size(),
                      "the showcase has no such place");
        Ref<ProductionItem> dish =
            ProductionItemHolder::INSTANCE->FindById(kitchen.record->showcaseItems[place]);
        Rules::demand(bool(dish), "nothing is ready at place " + std::to_string(place) + " of the showcase");
        give(kitchen, *dish, 1, dish->xp);
        counts.UpdateItem(dish->id);
        kitchen.takeFromShowcase(place);
    }
    Balance::compare(request.updatedStatus, counts, "collecting from a kitchen");
}

void addPot(const ExpandProductionSlotKitchenReq& request, ApiResponse&) {
    Workshop kitchen = Workshop::kitchen(request.x, request.y, CommonUtil::DeviceTime());
    Rules::payJewels(priceOfNextSlot(kitchen, kitchen.record->slots.size()));
    kitchen.record->slots.add(make<ProductionSlot>());
    Balance::compare(request.updatedStatus, {}, "opening a place in a kitchen");
}

// ---- The warehouse
void enlargeWarehouse(const ExpandWarehouseReq& request, ApiResponse&) {
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    Rules::demand(bool(next), "the warehouse can't grow further");
    int hammer = SettingHolder::INSTANCE->FindValueByKey("warehouse_expansion_item_id");
    Rules::payItems(hammer, next->required_item_num);
    UserDataManager::AddWarehouseLevel();
    UpdatedStatus counts;
    counts.UpdateItem(hammer);
    Balance::compare(request.updatedStatus, counts, "enlarging the warehouse");
}

// One more place for a video, once in the half day from 07:00 or 19:00 UTC.
void enlargeWarehouseByVideo(const WarehouseExpandByMovieReq& request, WarehouseExpandByMovieRes& answer) {
    constexpr std::int64_t OFFSET = 25200000, HALF_A_DAY = 43200000;
    WarehouseMovieData& videos = *GameData::INSTANCE->warehouseMovieData;
    std::int64_t at = Rules::timeOf(request.watchTime);
    Rules::demand(
        videos.watchCount < SettingHolder::INSTANCE->FindValueByKey("video_warehouse_extend_upper_limit"),
        "videos can't enlarge the warehouse further");
    Rules::demand((videos.lastWatchTime - OFFSET) / HALF_A_DAY < (at - OFFSET) / HALF_A_DAY,
                  "it is too soon for the next video");
    answer.watchCount = ++videos.watchCount;
    answer.lastWatchTime = videos.lastWatchTime = at;
}

}  // namespace

void addProductionHandlers(Handlers& handlers) {
    handlers.on(Api::ShortenBuildFacility, hurryBuilding);
    handlers.on(Api::CompleteBuildFacility, openBuilding);
    handlers.on(Api::FacilityBuy, buyFacility);
    handlers.on(Api::FunctionUpGrades, raiseGrade);
    handlers.on(Api::DecosAddProduction, addLevelsFacility);

    handlers.on(Api::StartProductionItemAnimal, feed);
    handlers.on(Api::ShortenProductionAnimal, hurryAnimal);
    handlers.on(Api::TakeProductionItemAnimal, collectFromAnimals);
    handlers.on(Api::ExpandProductionSlotAnimal, addAnimal);

    handlers.on(Api::StartProductionItemKitchen, cook);
    handlers.on(Api::ShortenProductionKitchen, hurryKitchen);
    handlers.on(Api::TakeProductionItemKitchen, collectFromKitchen);
    handlers.on(Api::ExpandProductionSlotKitchen, addPot);

    handlers.on(Api::ExpandWarehouse, enlargeWarehouse);
    handlers.on(Api::WarehouseExpandByMovie, enlargeWarehouseByVideo);

    handlers.on(Api::GetProductionAnimalList, [](const GetProductionListReq&, GetProductionListRes& answer) {
        answer.items = UserDataManager::GetProductionAnimalItemList();
    });
    handlers.on(Api::GetProductionKitchenList, [](const GetProductionListReq&, GetProductionListRes& answer) {
        answer.items = UserDataManager::GetProductionKitchenItemList();
    });
    handlers.on(Api::GetProductionTreeList,
                [](const GetProductionListReq&, GetProductionTreeListRes& answer) {
                    answer.items = UserDataManager::GetProductionTreeItemList();
                });
    handlers.on(Api::GetProductionFacilityList,
                [](const GetProductionListReq&, GetProductionFacilityListRes& answer) {
                    answer.productionFacilities = GameData::INSTANCE->facilityList->productionFacilities;
                });
}
