// The edits of the farm. They come in bursts, so they wait for each other and leave together: see FarmEdits.

#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"
#include "net/FarmEdits.h"
#include "net/calls/Calls.h"
#include "net/wire/FarmApi.h"

// Adds an edit to the next batch for the server and returns true. The tutorial has no server: there it only
// saves `changed`, the parts of the player's state that the edit has changed, and returns false.
template <class Request>
bool NetworkManager::AddFarmAction(const char* type, const Request& request,
                                   const List<const OfflineModel*>& changed) {
    // An empty `changed` saves nothing, as with the edits made by watching a video.
    if (dummyNetwork) {
        if (changed.size()) dummyNetwork->Save(changed);
        return false;
    }
    // Only the first edit of a batch sets the clocks back. Later ones don't, so a long burst can't
    // put off the sending again and again.
    if (farmEdits->Add(type, toJson(request)) == 1) waitElapsed = timeoutElapse = 0;
    return true;
}

// The parts that an edit can touch, under short names for the lists below. An edit that changes
// another part must name it too, or the tutorial doesn't save that change.
static const auto *TILES = &OfflineModel::Tile, *DECOS = &OfflineModel::Deco, *CORE = &OfflineModel::Core,
                  *ITEMS = &OfflineModel::Item, *TREES = &OfflineModel::Tree;

// ---- Decos, and land for them
void NetworkManager::PlaceDeco(const PlaceDecoReq& request) {
    AddFarmAction(FarmActionType::DECO_CREATE, request, {TILES, DECOS});
}
void NetworkManager::MoveDeco(const MoveDecoReq& request) {
    // A move changes where decos stand on the tiles, so unlike placing and putting away it doesn't
    // save DECOS.
    AddFarmAction(FarmActionType::DECO_MOVE, request, {TILES});
}
void NetworkManager::PutAwayDeco(const PutAwayDecoReq& request) {
    AddFarmAction(FarmActionType::DECO_REMOVE, request, {TILES, DECOS});
}
void NetworkManager::ExpandGarden(const ExpandFarmReq& request) {
    AddFarmAction(FarmActionType::TILE_EXPAND, request, {CORE, ITEMS});
}

// ---- Crops
void NetworkManager::PlantSeed(const PlantSeedReq& request) {
    AddFarmAction(FarmActionType::PLANT_CREATE, request, {TILES, CORE});
}
void NetworkManager::HarvestPlant(const HarvestPlantReq& request) {
    AddFarmAction(FarmActionType::PLANT_HARVEST, request, {TILES, ITEMS, CORE});
}
void NetworkManager::ShortenSeedGrowth(const ShortenSeedGrowthReq& request) {
    // The event is sent only for an edit queued for the server, so shortening in the tutorial
    // isn't reported.
    if (AddFarmAction(FarmActionType::PLANT_SHORTEN, request, {TILES, CORE}))
        service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenSeedGrowthWithVideo(const ShortenSeedGrowthWithVideoReq& request) {
    // The video is counted as soon as the edit is queued, without waiting for the server, and
    // under the time that the request carries.
    if (AddFarmAction(FarmActionType::PLANT_VIDEO_SHORTEN, request, {}))
        UserDataManager::AddToRewardVideoCount(RewardVideoType::CROP_SHORTEN, request.shortenedAt);
}

// ---- Trees
void NetworkManager::TakeProductionItemTree(const TakeProductionItemTreeReq& request) {
    AddFarmAction(FarmActionType::TREE_ACQUIRE, request, {TREES, ITEMS, CORE});
}
void NetworkManager::StartProductionItemTree(const StartProductionItemTreeReq& request) {
    AddFarmAction(FarmActionType::TREE_START, request, {TREES, CORE});
}
void NetworkManager::ShortenProductionTree(const ShortenProductionTreeReq& request) {
    if (AddFarmAction(FarmActionType::TREE_SHORTEN, request, {TREES, CORE}))
        service<Attribution>().SendShortenCropWaitEvent();
}
void NetworkManager::ShortenProductionTreeVideo(const ShortenProductionTreeVideoReq& request) {
    // Counted like the videos for crops, but under a type of its own.
    if (AddFarmAction(FarmActionType::TREE_VIDEO_SHORTEN, request, {}))
        UserDataManager::AddToRewardVideoCount(RewardVideoType::TREE_SHORTEN, request.shortenedAt);
}

// ---- Sending
void NetworkManager::SendFarmActionsWhenDue(float seconds) {
    if (dummyNetwork || !farmEdits->AreReady()) return;
    // With a wait of 1 and calls of 0.5 seconds each, two calls fill the wait and the third sends.
    // The clock isn't reset here but by the first edit of the next batch.
    if (waitElapsed < waitBeforeStartTransmission)
        waitElapsed += seconds;
    else
        UpdateFarm();
}
void NetworkManager::PostQueuedFarmActions() {
    // Skips the wait, but not the hold in `UpdateFarm`.
    if (farmEdits->AreReady()) UpdateFarm();
}
ServerReply NetworkManager::UpdateFarm() {
    // Comes first, so a hold also stops the save in the tutorial. The edits stay in `farmEdits`
    // meanwhile. Don't wait for this reply in a routine while the hold may be on: it gets neither
    // success nor failure.
    if (holdsFarmActions) return {};  // a reply that never ends
    if (dummyNetwork) return dummyNetwork->Save({TILES, DECOS});
    // Edits added from here on belong to a later batch.
    return Post(farmEdits->MakeBatchOfWaiting());
}

// ---- What the farm is like
ServerReply NetworkManager::GetCoreData() {
    if (dummyNetwork) return dummyNetwork->Load(OfflineModel::Core);
    return Ask(Api::GetCoreData, {}, [](auto& answer) {
        // Copied field by field into the record that is there, so what this answer doesn't bring
        // keeps its value. `coreData` must exist by then.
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
    // Only the tiles inside the record are replaced, so `tileData` itself must exist already.
    return Ask(Api::GetTileData, {}, [](auto& answer) { own().tileData->tileData = answer.tileData; });
}
