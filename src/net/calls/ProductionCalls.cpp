// Facilities: building and grading them, what they make, and room in the warehouse. The tutorial has no
// server: there, the calls that it needs succeed at once.

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/records/WarehouseMovieData.h"
#include "net/calls/Calls.h"
#include "net/services/FarmGrowth.h"
#include "net/services/FestivalEvents.h"
#include "net/wire/ProductionApi.h"

namespace {

void reportBuilt(int facilityDecoId) {
    auto& attribution = service<Attribution>();
    auto isSecond = [&] { return UserDataManager::CountNumPlacedDecos(facilityDecoId) == 2; };
    switch (facilityDecoId) {
        case 1030100:
            if (isSecond()) attribution.SendBuiltSecondCawBarnEvent();
            return;
        case 1030200:
            if (isSecond()) attribution.SendBuiltSecondChickenCoopEvent();
            return;
        case 1040100: return attribution.SendBuiltMilkShopEvent();
        case 1040200: return attribution.SendBuiltFruitBarEvent();
        case 1040300: return attribution.SendBuiltSweetShopEvent();
        case 1040400: return attribution.SendBuiltBakeryEvent();
        case 1040500: return attribution.SendBuiltPatisserieEvent();
        default: return;
    }
}

// Facilities that the server doesn't mention keep what they have.
void takeOver(const List<Ref<ProductionData>>& held, const List<Ref<ProductionData>>& received) {
    for (const Ref<ProductionData>& facility : held) {
        Ref<ProductionData> now = received.find([&](const Ref<ProductionData>& each) {
            return each->x == facility->x && each->y == facility->y;
        });
        if (!now) continue;
        facility->showcaseItems = now->showcaseItems;
        facility->slots = now->slots;
    }
}

template <class Entity, class Item>
bool hasSome(const Ref<Entity>& entity, List<Item> Entity::*items) {
    return entity && (*entity).*items && ((*entity).*items).size();
}

}  // namespace

// ---- Building
// The game doesn't call this: PlaceDeco also begins to build what it places.
ServerReply NetworkManager::StartBuildFacility(StartBuildFacilityReq request) {
    Ref<ProductionFacilityData> facility =
        own().facilityList->productionFacilities.find([&](const Ref<ProductionFacilityData>& each) {
            return each->x == request.x && each->y == request.y;
        });
    if (facility) request.buildStartTime = facility->buildStartTime;
    return Ask(Api::StartBuildFacility, request, [facility](auto& answer) {
        if (!facility) return;
        facility->buildEndTime = answer.buildEndTime;
        facility->buildStartTime = answer.buildStartTime;
        facility->completed = answer.completed;
        facility->decoId = answer.decoId;
        facility->grade = answer.grade;
        facility->x = answer.x;
        facility->y = answer.y;
    });
}
ServerReply NetworkManager::ShortenBuildFacility(const ShortenBuildFacilityReq& request) {
    return Ask(Api::ShortenBuildFacility, request);
}
ServerReply NetworkManager::CompleteBuildFacility(const CompleteBuildFacilityReq& request,
                                                  int facilityDecoId) {
    if (!dummyNetwork)
        return Ask(Api::CompleteBuildFacility, request,
                   [facilityDecoId](auto&) { reportBuilt(facilityDecoId); });
    if (facilityDecoId == 1040200) reportBuilt(facilityDecoId);  // the fruit bar, which the tutorial builds
    return ServerReply::Done();
}
ServerReply NetworkManager::FacilityBuy(const FacilityBuyReq& request) {
    return Ask(Api::FacilityBuy, request);
}
ServerReply NetworkManager::UpGradeFunction(const FunctionUpGradesReq& request) {
    return Ask(Api::FunctionUpGrades, request);
}

// ---- Animals
ServerReply NetworkManager::StartProductionItemAnimal(const StartProductionItemAnimalReq& request) {
    return Ask(Api::StartProductionItemAnimal, request);
}
ServerReply NetworkManager::ShortenProductionAnimal(const ShortenProductionAnimalReq& request) {
    return Ask(Api::ShortenProductionAnimal, request,
               [](auto&) { service<Attribution>().SendShortenItemWaitEvent(); });
}
ServerReply NetworkManager::TakeProductionItemAnimal(const TakeProductionItemAnimalReq& request) {
    return Ask(Api::TakeProductionItemAnimal, request);
}
ServerReply NetworkManager::ExpandProductionSlotAnimal(const ExpandProductionSlotAnimalReq& request) {
    return Ask(Api::ExpandProductionSlotAnimal, request);
}

// ---- Kitchens
ServerReply NetworkManager::StartProductionItemKitchen(const StartProductionItemKitchenReq& request,
                                                       bool consumedJewel) {
    return Ask(Api::StartProductionItemKitchen, request, [consumedJewel](auto&) {
        if (consumedJewel) service<Attribution>().SendCompensateItemEvent();
    });
}
ServerReply NetworkManager::ShortenProductionKitchen(const ShortenProductionKitchenReq& request) {
    return Ask(Api::ShortenProductionKitchen, request,
               [](auto&) { service<Attribution>().SendShortenItemWaitEvent(); });
}
ServerReply NetworkManager::TakeProductionItemKitchen(const TakeProductionItemKitchenReq& request) {
    if (dummyNetwork) return ServerReply::Done();
    // The first points of an event make the player take part in it, and the server must know that before.
    if (request.prodEventPoint && !service<FestivalEvents>().HasJoinedProdEvent())
        service<FestivalEvents>().JoinProdEvent(request.prodEventAcquiredAt);
    return Ask(Api::TakeProductionItemKitchen, request);
}
ServerReply NetworkManager::ExpandProductionSlotKitchen(const ExpandProductionSlotKitchenReq& request) {
    return Ask(Api::ExpandProductionSlotKitchen, request);
}

// ---- Production of all kinds
ServerReply NetworkManager::AllBeCollectableItems(const AllBeCollectableReq& request) {
    return Ask(Api::AllBeCollectable, request, [](auto& answer) {
        if (hasSome(answer.animalItems, &ProductionAnimalEntity::items))
            takeOver(own().animalList->items, answer.animalItems->items);
        if (hasSome(answer.fieldItems, &TileEntity::tileData)) service<FarmGrowth>().RipenCrops();
        if (hasSome(answer.kitchenItems, &ProductionKitchenEntity::items))
            takeOver(own().kitchenList->items, answer.kitchenItems->items);
        if (hasSome(answer.treeItems, &ProductionTreeEntity::items)) service<FarmGrowth>().RipenTrees();
    });
}
ServerReply NetworkManager::DecosAddProduction(int decoId) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(decoId);
    DecosAddProductionReq request;
    request.decoId = decoId;
    request.updatedStatus = status->ConvertToHash();
    return Ask(Api::DecosAddProduction, request, [decoId](auto& answer) {
        // The game has added the deco already: without the server's consent, it is taken away again.
        if (!answer.isAdded) UserDataManager::UseDeco(decoId, 1);
    });
}
ServerReply NetworkManager::GetProductionAnimalList() {
    return Ask(Api::GetProductionAnimalList, {},
               [](auto& answer) { own().animalList->items = answer.items; });
}
ServerReply NetworkManager::GetProductionKitchenList() {
    return Ask(Api::GetProductionKitchenList, {},
               [](auto& answer) { own().kitchenList->items = answer.items; });
}
ServerReply NetworkManager::GetProductionTreeList() {
    return Ask(Api::GetProductionTreeList, {}, [](auto& answer) { own().treeList->items = answer.items; });
}
ServerReply NetworkManager::GetProductionFacilityList() {
    return Ask(Api::GetProductionFacilityList, {},
               [](auto& answer) { own().facilityList->productionFacilities = answer.productionFacilities; });
}

// ---- The warehouse
ServerReply NetworkManager::ExpandWarehouse(const ExpandWarehouseReq& request) {
    return Ask(Api::ExpandWarehouse, request, [](auto&) {
        service<Attribution>().SendExpandWarehouseEventIfNecessary(
            UserDataManager::GetWarehouseLevel(), UserDataManager::GetWarehouseCapacity(false));
    });
}
ServerReply NetworkManager::ExpandWarehouseByVideo() {
    return Ask(Api::WarehouseExpandByMovie, {}, [](auto& answer) {
        own().warehouseMovieData->watchCount = answer.watchCount;
        own().warehouseMovieData->lastWatchTime = answer.lastWatchTime;
    });
}
