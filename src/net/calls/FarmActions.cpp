// The edits of the farm. They come in bursts, so they wait for each other and leave together: see FarmEdits.

#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"
#include "net/FarmEdits.h"
#include "net/calls/Calls.h"
#include "net/wire/FarmApi.h"

// The tutorial keeps on the device what an edit changes. True if it goes to the server.
template <class Request>
bool NetworkManager::AddFarmAction(const char* type, const Request& request,
                                   const List<const OfflineModel*>& changed) {
    if (dummyNetwork) {
        if (changed.size()) dummyNetwork->Save(changed);
        return false;
    }
    if (farmEdits->Add(type, toJson(request)) == 1) waitElapsed = timeoutElapse = 0;
    return true;
}

static const auto *TILES = &OfflineModel::Tile, *DECOS = &OfflineModel::Deco, *CORE = &OfflineModel::Core,
                  *ITEMS = &OfflineModel::Item, *TREES = &OfflineModel::Tree;

// Most edits take a line, which ends with what they change.
#define EDITS(name, type, ...)                                       \
    void NetworkManager::name(const name##Req& request) {            \
        AddFarmAction(FarmActionType::type, request, {__VA_ARGS__}); \
    }

// ---- Decos, and land for them
EDITS(PlaceDeco, DECO_CREATE, TILES, DECOS)
EDITS(MoveDeco, DECO_MOVE, TILES)
EDITS(PutAwayDeco, DECO_REMOVE, TILES, DECOS)
void NetworkManager::ExpandGarden(const ExpandFarmReq& request) {
    AddFarmAction(FarmActionType::TILE_EXPAND, request, {CORE, ITEMS});
}

// ---- Crops
EDITS(PlantSeed, PLANT_CREATE, TILES, CORE)
EDITS(HarvestPlant, PLANT_HARVEST, TILES, ITEMS, CORE)
void NetworkManager::ShortenSeedGrowth(const ShortenSeedGrowthReq& request) {
    if (AddFarmAction(FarmActionType::PLANT_SHORTEN, request, {TILES, CORE}))
        service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenSeedGrowthWithVideo(const ShortenSeedGrowthWithVideoReq& request) {
    if (AddFarmAction(FarmActionType::PLANT_VIDEO_SHORTEN, request, {}))
        UserDataManager::AddToRewardVideoCount(RewardVideoType::CROP_SHORTEN, request.shortenedAt);
}

// ---- Trees
EDITS(TakeProductionItemTree, TREE_ACQUIRE, TREES, ITEMS, CORE)
EDITS(StartProductionItemTree, TREE_START, TREES, CORE)
void NetworkManager::ShortenProductionTree(const ShortenProductionTreeReq& request) {
    if (AddFarmAction(FarmActionType::TREE_SHORTEN, request, {TREES, CORE}))
        service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenProductionTreeVideo(const ShortenProductionTreeVideoReq& request) {
    if (AddFarmAction(FarmActionType::TREE_VIDEO_SHORTEN, request, {}))
        UserDataManager::AddToRewardVideoCount(RewardVideoType::TREE_SHORTEN, request.shortenedAt);
}

// ---- Leaving
void NetworkManager::SendFarmActionsWhenDue(float seconds) {
    if (dummyNetwork || !farmEdits->AreReady()) return;
    if (waitElapsed < waitBeforeStartTransmission)
        waitElapsed += seconds;
    else
        UpdateFarm();
}
void NetworkManager::PostQueuedFarmActions() {
    if (farmEdits->AreReady()) UpdateFarm();
}
ServerReply NetworkManager::UpdateFarm() {
    if (holdsFarmActions) return {};
    if (dummyNetwork) return dummyNetwork->Save({TILES, DECOS});
    return Post(farmEdits->MakeBatchOfWaiting());
}

// ---- What the farm is like
ServerReply NetworkManager::GetCoreData() {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Core);
    return Ask(Api::GetCoreData, {}, [](auto& answer) {
        CoreEntity& core = *own().coreData;
        core.expansion = answer.expansion;
        core.farmName = answer.farmName;
        core.playerCoin = answer.playerCoin;
        core.playerJewelFree = answer.playerJewelFree;
        core.playerJewelPay = answer.playerJewelPay;
        core.playerLevel = answer.playerLevel;
        core.playerXp = answer.playerXp;
    });
}
ServerReply NetworkManager::GetTileData() {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Tile);
    return Ask(Api::GetTileData, {}, [](auto& answer) { own().tileData->tileData = answer.tileData; });
}
