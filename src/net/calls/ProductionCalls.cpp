// Facilities: building and grading them, what they make, and room in the warehouse. The tutorial's facilities
// answer at once, without the server.

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/records/WarehouseMovieData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/services/FarmGrid.h"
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
void takeOver(const List<Ref<ProductionData>>& own, const List<Ref<ProductionData>>& received) {
    for (const Ref<ProductionData>& facility : own) {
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

void NetworkManager::StartBuildFacility(StartBuildFacilityReq request, const NetworkCallback& callback) {
    Ref<ProductionFacilityData> facility = GameData::INSTANCE->facilityList->productionFacilities.find(
        [&](const Ref<ProductionFacilityData>& each) {
            return each->x == request.x && each->y == request.y;
        });
    if (facility) request.buildStartTime = facility->buildStartTime;
    Post(Api::StartBuildFacility, request, callback, {this, [facility](Ref<StartBuildFacilityRes> answer) {
                                                          if (!facility) return;
                                                          facility->buildEndTime = answer->buildEndTime;
                                                          facility->buildStartTime = answer->buildStartTime;
                                                          facility->completed = answer->completed;
                                                          facility->decoId = answer->decoId;
                                                          facility->grade = answer->grade;
                                                          facility->x = answer->x;
                                                          facility->y = answer->y;
                                                      }});
}
void NetworkManager::ShortenBuildFacility(const ShortenBuildFacilityReq& request,
                                          const NetworkCallback& callback) {
    Post(Api::ShortenBuildFacility, request, callback);
}
void NetworkManager::CompleteBuildFacility(const CompleteBuildFacilityReq& request,
                                           const NetworkCallback& callback, int facilityDecoId) {
    if (dummyNetwork) {
        callback.onSuccess();
        if (facilityDecoId == 1040200) reportBuilt(facilityDecoId);
        return;
    }
    Post(Api::CompleteBuildFacility, request, callback,
         {this, [facilityDecoId](Ref<ApiResponse>) { reportBuilt(facilityDecoId); }});
}
void NetworkManager::FacilityBuy(const FacilityBuyReq& request, const NetworkCallback& callback) {
    Post(Api::FacilityBuy, request, callback);
}
void NetworkManager::UpGradeFunction(const FunctionUpGradesReq& request, const NetworkCallback& callback) {
    Post(Api::FunctionUpGrades, request, callback);
}

void NetworkManager::StartProductionItemAnimal(const StartProductionItemAnimalReq& request,
                                               const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::StartProductionItemAnimal, request, callback);
}
void NetworkManager::ShortenProductionAnimal(const ShortenProductionAnimalReq& request,
                                             const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::ShortenProductionAnimal, request, callback,
         {this, [](Ref<ProductionRes>) { service<Attribution>().SendShortenItemWaitEvent(); }});
}
void NetworkManager::TakeProductionItemAnimal(const TakeProductionItemAnimalReq& request,
                                              const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::TakeProductionItemAnimal, request, callback);
}
void NetworkManager::ExpandProductionSlotAnimal(const ExpandProductionSlotAnimalReq& request,
                                                const NetworkCallback& callback) {
    Post(Api::ExpandProductionSlotAnimal, request, callback);
}

void NetworkManager::StartProductionItemKitchen(const StartProductionItemKitchenReq& request,
                                                const NetworkCallback& callback, bool consumedJewel) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::StartProductionItemKitchen, request, callback,
         {this, [consumedJewel](Ref<ProductionRes>) {
              if (consumedJewel) service<Attribution>().SendCompensateItemEvent();
          }});
}
void NetworkManager::ShortenProductionKitchen(const ShortenProductionKitchenReq& request,
                                              const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::ShortenProductionKitchen, request, callback,
         {this, [](Ref<ProductionRes>) { service<Attribution>().SendShortenItemWaitEvent(); }});
}
void NetworkManager::TakeProductionItemKitchen(const TakeProductionItemKitchenReq& request,
                                               const NetworkCallback& callback) {
    if (dummyNetwork) return callback.onSuccess();
    // The first points of an event make the player take part in it, and the server must know that before.
    if (request.prodEventPoint && !service<FestivalEvents>().HasJoinedProdEvent())
        service<FestivalEvents>().JoinProdEvent(request.prodEventAcquiredAt);
    Post(Api::TakeProductionItemKitchen, request, callback);
}
void NetworkManager::ExpandProductionSlotKitchen(const ExpandProductionSlotKitchenReq& request,
                                                 const NetworkCallback& callback) {
    Post(Api::ExpandProductionSlotKitchen, request, callback);
}

void NetworkManager::AllBeCollectableItems(const AllBeCollectableReq& request,
                                           const NetworkCallback& callback) {
    Post(Api::AllBeCollectable, request, callback,
         {this, [](Ref<AllBeCollectableRes> answer) {
              if (hasSome(answer->animalItems, &ProductionAnimalEntity::items))
                  takeOver(GameData::INSTANCE->animalList->items, answer->animalItems->items);
              if (hasSome(answer->fieldItems, &TileEntity::tileData)) service<FarmGrid>().RipenCrops();
              if (hasSome(answer->kitchenItems, &ProductionKitchenEntity::items))
                  takeOver(GameData::INSTANCE->kitchenList->items, answer->kitchenItems->items);
              if (hasSome(answer->treeItems, &ProductionTreeEntity::items)) service<FarmGrid>().RipenTrees();
          }});
}

void NetworkManager::DecosAddProduction(int decoId, const NetworkCallback& callback) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(decoId);
    DecosAddProductionReq request;
    request.decoId = decoId;
    request.updatedStatus = status->ConvertToHash();
    Post(Api::DecosAddProduction, request, callback, {this, [decoId](Ref<DecosAddProductionRes> answer) {
                                                          if (!answer->isAdded)
                                                              UserDataManager::UseDeco(decoId, 1);
                                                      }});
}

void NetworkManager::ExpandWarehouse(const ExpandWarehouseReq& request, const NetworkCallback& callback) {
    Post(Api::ExpandWarehouse, request, callback,
         {this, [](Ref<ApiResponse>) {
              service<Attribution>().SendExpandWarehouseEventIfNecessary(
                  UserDataManager::GetWarehouseLevel(), UserDataManager::GetWarehouseCapacity(false));
          }});
}
void NetworkManager::ExpandWarehouseByVideo(const NetworkCallback& callback) {
    Post(Api::WarehouseExpandByMovie, {}, callback, {this, [](Ref<WarehouseExpandByMovieRes> answer) {
                                                         WarehouseMovieData& videos =
                                                             *GameData::INSTANCE->warehouseMovieData;
                                                         videos.watchCount = answer->watchCount;
                                                         videos.lastWatchTime = answer->lastWatchTime;
                                                     }});
}

void NetworkManager::GetProductionAnimalList(const NetworkCallback& callback) {
    Post(Api::GetProductionAnimalList, {}, callback,
         {this,
          [](Ref<GetProductionListRes> answer) { GameData::INSTANCE->animalList->items = answer->items; }});
}
void NetworkManager::GetProductionKitchenList(const NetworkCallback& callback) {
    Post(Api::GetProductionKitchenList, {}, callback,
         {this,
          [](Ref<GetProductionListRes> answer) { GameData::INSTANCE->kitchenList->items = answer->items; }});
}
void NetworkManager::GetProductionTreeList(const NetworkCallback& callback) {
    Post(Api::GetProductionTreeList, {}, callback, {this, [](Ref<GetProductionTreeListRes> answer) {
                                                        GameData::INSTANCE->treeList->items = answer->items;
                                                    }});
}
void NetworkManager::GetProductionFacilityList(const NetworkCallback& callback) {
    Post(Api::GetProductionFacilityList, {}, callback,
         {this, [](Ref<GetProductionFacilityListRes> answer) {
              GameData::INSTANCE->facilityList->productionFacilities = answer->productionFacilities;
          }});
}
