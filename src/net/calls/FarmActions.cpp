// The edits of the farm. They come in bursts, so they wait for each other and leave together: see FarmEdits.

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"
#include "net/FarmEdits.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/FarmApi.h"

template <class Request>
void NetworkManager::AddFarmAction(const char* type, const Request& request) {
    if (farmEdits->Add(type, toJson(request)) == 1) waitElapsed = timeoutElapse = 0;
}

void NetworkManager::PlaceDeco(const PlaceDecoReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Deco});
    AddFarmAction(FarmActionType::DECO_CREATE, request);
}
void NetworkManager::MoveDeco(const MoveDecoReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile});
    AddFarmAction(FarmActionType::DECO_MOVE, request);
}
void NetworkManager::PutAwayDeco(const PutAwayDecoReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Deco});
    AddFarmAction(FarmActionType::DECO_REMOVE, request);
}

void NetworkManager::PlantSeed(const PlantSeedReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Core});
    AddFarmAction(FarmActionType::PLANT_CREATE, request);
}
void NetworkManager::ShortenSeedGrowth(const ShortenSeedGrowthReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Core});
    AddFarmAction(FarmActionType::PLANT_SHORTEN, request);
    service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenSeedGrowthWithVideo(const ShortenSeedGrowthWithVideoReq& request) {
    if (dummyNetwork) return;
    UserDataManager::AddToRewardVideoCount(RewardVideoType::CROP_SHORTEN, request.shortenedAt);
    AddFarmAction(FarmActionType::PLANT_VIDEO_SHORTEN, request);
}
void NetworkManager::HarvestPlant(const HarvestPlantReq& request) {
    if (dummyNetwork)
        return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Item, &OfflineModel::Core});
    AddFarmAction(FarmActionType::PLANT_HARVEST, request);
}

void NetworkManager::ExpandGarden(const ExpandFarmReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Core, &OfflineModel::Item});
    AddFarmAction(FarmActionType::TILE_EXPAND, request);
}

void NetworkManager::TakeProductionItemTree(const TakeProductionItemTreeReq& request) {
    if (dummyNetwork)
        return dummyNetwork->Save({&OfflineModel::Tree, &OfflineModel::Item, &OfflineModel::Core});
    AddFarmAction(FarmActionType::TREE_ACQUIRE, request);
}
void NetworkManager::ShortenProductionTree(const ShortenProductionTreeReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tree, &OfflineModel::Core});
    AddFarmAction(FarmActionType::TREE_SHORTEN, request);
    service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenProductionTreeVideo(const ShortenProductionTreeVideoReq& request) {
    if (dummyNetwork) return;
    UserDataManager::AddToRewardVideoCount(RewardVideoType::TREE_SHORTEN, request.shortenedAt);
    AddFarmAction(FarmActionType::TREE_VIDEO_SHORTEN, request);
}
void NetworkManager::StartProductionItemTree(const StartProductionItemTreeReq& request) {
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tree, &OfflineModel::Core});
    AddFarmAction(FarmActionType::TREE_START, request);
}

void NetworkManager::SendFarmActionsWhenDue(float seconds) {
    if (dummyNetwork || !farmEdits->AreReady()) return;
    if (waitElapsed < waitBeforeStartTransmission)
        waitElapsed += seconds;
    else
        UpdateFarm({});
}

void NetworkManager::PostQueuedFarmActions() {
    if (farmEdits->AreReady()) UpdateFarm({});
}

void NetworkManager::UpdateFarm(const NetworkCallback& callback) {
    if (holdsFarmActions) return;
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Deco}, callback);
    Ref<ApiCall> batch = farmEdits->Leave();
    batch->callback = callback;
    Post(batch);
}

void NetworkManager::GetCoreData(const NetworkCallback& callback) {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Core, callback);
    Post(Api::GetCoreData, {}, callback, {this, [](Ref<GetCoreDataRes> answer) {
                                              CoreEntity& core = *GameData::INSTANCE->coreData;
                                              core.expansion = answer->expansion;
                                              core.farmName = answer->farmName;
                                              core.playerCoin = answer->playerCoin;
                                              core.playerJewelFree = answer->playerJewelFree;
                                              core.playerJewelPay = answer->playerJewelPay;
                                              core.playerLevel = answer->playerLevel;
                                              core.playerXp = answer->playerXp;
                                          }});
}
void NetworkManager::GetTileData(const NetworkCallback& callback) {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Tile, callback);
    Post(Api::GetTileData, {}, callback, {this, [](Ref<GetTileDataRes> answer) {
                                              GameData::INSTANCE->tileData->tileData = answer->tileData;
                                          }});
}
