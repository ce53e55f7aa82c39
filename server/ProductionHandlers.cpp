// What facilities make, their slots and their grades.

#include "Balance.h"
#include "Festivals.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/Workshop.h"
#include "core/records/Boost.h"
#include "core/records/ProdEventData.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SubscriptionData.h"
#include "core/records/TileEntity.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "net/wire/EventApi.h"
#include "net/wire/ProductionApi.h"

namespace {

// The facility at the cell, with the goods that it had finished by `at`. Refuses a cell without a finished
// facility of that type.
Workshop workshopAt(int x, int y, ProductionType type, std::int64_t at) {
    std::string cell = std::to_string(x) + ", " + std::to_string(y);
    Ref<TileData> tile = UserDataManager::GetTileDataList().find(
        [x, y](const Ref<TileData>& each) { return each->x == x && each->y == y; });
    Ref<ProductionBase> base =
        tile ? ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoStockId(tile->decoId))
             : nullptr;
    Rules::demand(base && base->type == type, "no such facility stands at " + cell);
    Rules::demand(!UserDataManager::IsUnderBuild({tile->decoId, x, y}),
                  "the facility at " + cell + " isn't built yet");
    Workshop workshop = Workshop::Own(tile->decoId, x, y);
    workshop.Settle(at);
    return workshop;
}
Workshop husbandryAt(int x, int y, std::int64_t at) {
    return workshopAt(x, y, ProductionType::Husbandry, at);
}
Workshop kitchenAt(int x, int y, std::int64_t at) { return workshopAt(x, y, ProductionType::Kitchen, at); }

void tell(const Workshop& workshop, ProductionRes& answer) {
    answer.showcaseItems = workshop.record->showcaseItems;
    answer.slots = workshop.record->slots;
    answer.x = workshop.record->x;
    answer.y = workshop.record->y;
}

// ---- Husbandry: every slot works for itself, and all make the same
Ref<ProductionItem> productOf(const Workshop& husbandry) {
    List<Ref<ProductionItem>> products = husbandry.Products();
    Rules::demand(products.size(), "deco " + std::to_string(husbandry.decoId) + " makes nothing");
    return products[0];
}

const ProductionSlot& slotAt(const Workshop& workshop, int index) {
    Rules::demand(index >= 0 && index < workshop.record->slots.size(),
                  "there is no slot " + std::to_string(index));
    return *workshop.record->slots[index];
}

void feed(const StartProductionItemAnimalReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.productionStratTime);
    Workshop husbandry = husbandryAt(request.x, request.y, at);
    Rules::demand(husbandry.CanMake(*productOf(husbandry)),
                  "deco " + std::to_string(husbandry.decoId) + " makes nothing yet");
    for (int index : request.slotIndexes) {
        Rules::demand(!slotAt(husbandry, index).itemID, "slot " + std::to_string(index) + " is at work");
        Rules::demand(husbandry.HasRoom(1), "the showcase is full");
        husbandry.Feed(index, at);
    }
    tell(husbandry, answer);
}

// Ends what is made in a slot, for jewels.
void hurry(const Workshop& workshop, int slot, std::int64_t at, const std::string& digest,
           ProductionRes& answer) {
    Rules::payJewels(Rules::jewelsFor(slotAt(workshop, slot).endTime, at));
    workshop.FinishSlot(slot, at);
    workshop.Settle(at);
    Balance::compare(digest, {}, "hurrying a facility");
    tell(workshop, answer);
}
void hurryAnimal(const ShortenProductionAnimalReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.shortenedAt);
    hurry(husbandryAt(request.x, request.y, at), request.slotIndex, at, request.updatedStatus, answer);
}

void collectFromAnimals(const TakeProductionItemAnimalReq& request, ApiResponse&) {
    // Looks at the facility as it is now, since more goods may be ready than at `acquiredAt`. If the client
    // has counted more, its clock may be ahead.
    std::int64_t at = Rules::timeOf(request.acquiredAt), now = CommonUtil::DeviceTime();
    Workshop husbandry = husbandryAt(request.x, request.y, now);
    if (husbandry.FinishedGoods() < request.count) husbandry.Settle(now + Rules::LEEWAY);
    Ref<ProductionItem> product = productOf(husbandry);
    Rules::demand(request.count > 0 && request.count <= husbandry.FinishedGoods(),
                  std::to_string(request.count) + " of what the animals make aren't ready");
    int pieces = request.count * (UserDataManager::IsBoosted(Boost::DOUBLE_ANIMAL_PRODUCTS, at) ? 2 : 1);
    Rules::demandRoomInWarehouse(pieces);
    husbandry.Give(*product, pieces);
    for (int i = 0; i < request.count; ++i) husbandry.TakeFromShowcase({0});
    UpdatedStatus counts;
    counts.UpdateItem(product->id);
    Balance::compare(request.updatedStatus, counts, "collecting from animals");
}

void addAnimal(const ExpandProductionSlotAnimalReq& request, ApiResponse&) {
    Workshop husbandry = husbandryAt(request.x, request.y, CommonUtil::DeviceTime());
    Rules::demand(!husbandry.HasAllSlots(), "the facility has all its slots");
    Rules::payCoins(husbandry.PriceOfNextSlot());
    husbandry.AddSlot();
    Balance::compare(request.updatedStatus, {}, "opening a place for an animal");
}

// ---- Kitchens: one dish after another
void cook(const StartProductionItemKitchenReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.productionStratTime);
    Workshop kitchen = kitchenAt(request.x, request.y, at);
    Ref<ProductionItem> dish = ProductionItemHolder::INSTANCE->FindById(request.itemId);
    Rules::demand(dish && kitchen.CanMake(*dish),
                  "the kitchen can't make item " + std::to_string(request.itemId));
    Rules::demand(kitchen.HasFreeSlot(), "the kitchen has enough to do");
    Rules::demand(kitchen.HasRoom(1), "the showcase is full");

    UpdatedStatus counts;
    for (auto [id, amount] : ProductionItemHolder::INSTANCE->GetMaterials(dish->id)) {
        Rules::payItems(id, amount);
        counts.UpdateItem(id);
    }
    kitchen.Cook(*dish, at);
    Balance::compare(request.updatedStatus, counts, "cooking");
    tell(kitchen, answer);
}

void hurryKitchen(const ShortenProductionKitchenReq& request, ProductionRes& answer) {
    std::int64_t at = Rules::timeOf(request.shortenedAt);
    Workshop kitchen = kitchenAt(request.x, request.y, at);
    Rules::demand(kitchen.UsedSlots() > 0, "the kitchen has nothing to do");
    hurry(kitchen, 0, at, request.updatedStatus, answer);  // slot 0 has the dish that is being made
}

void addFestivalPoints(const ServerContext& server, int clientPoints, int points) {
    Balance::compare("points of the event", clientPoints, points, "collecting from a kitchen");
    if (!points) return;
    ProdEventRules::AddClientDataEventPoint(points);
    server.festivals.setPoints(server.playerId, GameData::INSTANCE->prodEventData->prodEvent->id,
                               ProdEventRules::GetMyPoint());
}

void collectFromKitchen(const ServerContext& server, const TakeProductionItemKitchenReq& request) {
    Workshop kitchen = kitchenAt(request.x, request.y, Rules::timeOf(request.acquiredAt));
    std::int64_t at = Rules::timeOf(request.prodEventAcquiredAt);
    int points = 0;
    UpdatedStatus counts;
    for (int place : request.showcaseIndexes) {
        Rules::demand(place >= 0 && place < kitchen.record->showcaseItems.size(),
                      "the showcase has no such place");
        int& item = kitchen.record->showcaseItems[place];
        Ref<ProductionItem> dish = ProductionItemHolder::INSTANCE->FindById(item);
        Rules::demand(bool(dish), "nothing is ready at place " + std::to_string(place) + " of the showcase");
        Rules::demandRoomInWarehouse(1);
        kitchen.Give(*dish, 1);
        points += ProdEventRules::CalcProdEventPointByProduce(*dish, at);
        counts.UpdateItem(dish->id);
        item = 0;  // keeps the indexes of the others until all are taken
    }
    kitchen.TakeFromShowcase({});  // closes the gaps
    Balance::compare(request.updatedStatus, counts, "collecting from a kitchen");
    addFestivalPoints(server, request.prodEventPoint, points);
}

void addPot(const ExpandProductionSlotKitchenReq& request, ApiResponse&) {
    Workshop kitchen = kitchenAt(request.x, request.y, CommonUtil::DeviceTime());
    Rules::demand(!kitchen.HasAllSlots(), "the kitchen has all its places");
    Rules::payJewels(kitchen.PriceOfNextSlot());
    kitchen.AddSlot();
    Balance::compare(request.updatedStatus, {}, "opening a place in a kitchen");
}

void raiseGrade(const FunctionUpGradesReq& request, ApiResponse&) {
    Workshop kitchen = kitchenAt(request.x, request.y, CommonUtil::DeviceTime());
    Ref<FoodFunctionUpgrade> next = FoodFunctionUpgradeHolder::INSTANCE->FindById(request.grade);
    Rules::demand(next && request.grade == UserDataManager::GetFunctionGrade(kitchen.decoId) + 1,
                  "grade " + std::to_string(request.grade) + " isn't the next one");
    Rules::demand(kitchen.BoughtSlots() >= next->required_slot_count,
                  "the kitchen has too few places for the grade");
    UpdatedStatus counts;
    for (auto [id, amount] : next->GetUpgradeRequiredItemCosts()) {
        Rules::payItems(id, amount);
        counts.UpdateItem(id);
    }
    UserDataManager::SetFunctionGrade(kitchen.decoId, request.grade);
    Balance::compare(request.updatedStatus, counts, "raising a kitchen's grade");
}

// ---- During a festival, a video finishes all that a facility is making
void finishAll(const Workshop& workshop, std::int64_t at, ProdEventShortenItemsVideoRes& answer) {
    Rules::demand(workshop.UsedSlots() > 0, "nothing is being made there");
    Rules::watchVideo(RewardVideoType::PRODEVENT_SHORTEN_FUNC_ITEMS, at, [&workshop](std::int64_t when) {
        return ProdEventRules::CanShowShortenFuncItemsVideo(workshop.decoId, when);
    });
    ProdEventRules::CountShortenVideo(workshop.decoId, at);
    workshop.FinishAll();
    answer.item = workshop.record;
}

// ---- Subscribers may finish everything on the farm at once: facilities, fields and trees
List<Ref<ProductionData>> finishFacilities(const List<Ref<ProductionData>>& records) {
    List<Ref<ProductionData>> changed;
    for (const Ref<ProductionData>& record : records) {
        Ref<TileData> tile = UserDataManager::GetTileDataList().find(
            [&](const Ref<TileData>& each) { return each->x == record->x && each->y == record->y; });
        if (!tile) continue;
        Workshop facility(tile->decoId, record);
        if (!facility.UsedSlots()) continue;
        facility.FinishAll();
        changed.add(record);
    }
    return changed;
}

void finishFarm(const AllBeCollectableReq& request, AllBeCollectableRes& answer) {
    std::int64_t at = Rules::timeOf(request.receivedAt);
    Ref<Subscription> course = UserDataManager::FindAllCollectableSubscription(at);
    Rules::demand(course && course->courseId == request.courseId,
                  "course " + std::to_string(request.courseId) + " can't finish anything today");
    UserDataManager::CountAllCollectable(*course, at);

    answer.animalItems = make<ProductionAnimalEntity>();
    answer.animalItems->items = finishFacilities(UserDataManager::GetProductionAnimalItemList());
    answer.kitchenItems = make<ProductionKitchenEntity>();
    answer.kitchenItems->items = finishFacilities(UserDataManager::GetProductionKitchenItemList());
    answer.fieldItems = make<TileEntity>();
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList()) {
        if (tile->cropId <= 0 || tile->cropTime <= at) continue;
        tile->cropTime = 0;
        answer.fieldItems->tileData.add(tile);
    }
    answer.treeItems = make<ProductionTreeEntity>();
    for (const Ref<ProductionTreeData>& tree : UserDataManager::GetProductionTreeItemList()) {
        if (!tree->startTime) continue;
        tree->startTime = tree->endTime = 0;
        answer.treeItems->items.add(tree);
    }
}

}  // namespace

void addProductionHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::StartProductionItemAnimal, feed);
    handlers.on(Api::ShortenProductionAnimal, hurryAnimal);
    handlers.on(Api::TakeProductionItemAnimal, collectFromAnimals);
    handlers.on(Api::ExpandProductionSlotAnimal, addAnimal);

    handlers.on(Api::StartProductionItemKitchen, cook);
    handlers.on(Api::ShortenProductionKitchen, hurryKitchen);
    handlers.on(Api::TakeProductionItemKitchen,
                [&server](const TakeProductionItemKitchenReq& request, ApiResponse&) {
                    collectFromKitchen(server, request);
                });
    handlers.on(Api::ExpandProductionSlotKitchen, addPot);
    handlers.on(Api::FunctionUpGrades, raiseGrade);

    using ByVideo = ProdEventShortenItemsVideoReq;
    handlers.on(Api::ProdEventShortenAnimalItemsVideo,
                [](const ByVideo& request, ProdEventShortenItemsVideoRes& answer) {
                    std::int64_t at = Rules::timeOf(request.shortenedAt);
                    finishAll(husbandryAt(request.x, request.y, at), at, answer);
                });
    handlers.on(Api::ProdEventShortenKitchenItemsVideo,
                [](const ByVideo& request, ProdEventShortenItemsVideoRes& answer) {
                    std::int64_t at = Rules::timeOf(request.shortenedAt);
                    finishAll(kitchenAt(request.x, request.y, at), at, answer);
                });

    handlers.on(Api::AllBeCollectable, finishFarm);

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
}
