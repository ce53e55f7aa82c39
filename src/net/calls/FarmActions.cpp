// The edits of the farm. They come in bursts, so they wait for each other and leave together; what must not
// happen is that one gets lost, or is done twice.

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"
#include "net/KeptFarmActions.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/FarmApi.h"
#include "net/wire/PomuNetworkError.h"

template <class Request>
void NetworkManager::AddFarmAction(const char* type, const Request& request) {
    farmActions.add(make<FarmAction>(toJson(request), type));
    farmActionsUserId = Now::SavedUserId();
    if (farmActions.size() == 1) waitElapsed = timeoutElapse = 0;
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
    if (!farmActions.size() || needsSession || dummyNetwork) return;
    if (waitElapsed < waitBeforeStartTransmission)
        waitElapsed += seconds;
    else
        UpdateFarm({});
}

void NetworkManager::PostQueuedFarmActions() {
    if (farmActions.size() && !needsSession) UpdateFarm({});
}

void NetworkManager::UpdateFarm(const NetworkCallback& callback) {
    if (holdsFarmActions) return;
    if (dummyNetwork) return dummyNetwork->Save({&OfflineModel::Tile, &OfflineModel::Deco}, callback);
    Ref<ApiCall> batch = MakeFarmBatch(std::exchange(farmActions, {}), GameData::INSTANCE->sessionData);
    batch->callback = callback;
    Post(batch);
}

Ref<ApiCall> NetworkManager::MakeFarmBatch(const List<Ref<FarmAction>>& actions,
                                           const Ref<SessionData>& session) {
    UpdateFarmReq request{actions, farmActionsUserId};
    Ref<ApiCall> batch = MakeCall(Api::UpdateFarm, &request);
    batch->session = session;
    // The farm that the player sees isn't the saved one: the way through the title brings that.
    batch->onSuccess = [it = &*batch](const AnyRef& answer, const HttpExchange&) {
        if (Ref<UpdateFarmRes>(answer)->refused) it->Refuse(PomuNetworkError::NOT_ALLOWED);
    };
    batch->onUnanswered = [this, actions, session](bool mayBeDone) {
        OnBatchUnanswered(actions, session, mayBeDone);
    };
    return batch;
}

void NetworkManager::OnBatchUnanswered(const List<Ref<FarmAction>>& actions, const Ref<SessionData>& session,
                                       bool mayBeDone) {
    if (mayBeDone) {
        unansweredActions = actions;
        unansweredSession = session;
        return;
    }
    for (int i = 0; i < actions.size(); ++i) farmActions.insert(i, actions[i]);
}

// Word for word and in the same session, before anything else: a server that has done it already only repeats
// its answer.
void NetworkManager::RepeatUnansweredBatch() {
    if (!unansweredActions) return;
    Ref<ApiCall> batch = MakeFarmBatch(std::exchange(unansweredActions, nullptr), unansweredSession);
    batch->isRepeated = batch->rules.ignoresVersions = true;
    queue.add(batch);
    if (queue.size() == 1) waitElapsed = timeoutElapse = 0;
}

// What an earlier failure left over goes out before the login, whose answer then shows it.
void NetworkManager::OnSessionCreated() {
    needsSession = false;
    if (farmActionsUserId != Now::SavedUserId()) farmActions = {};
    if (farmActions.size())
        queue.insert(1, MakeFarmBatch(std::exchange(farmActions, {}), GameData::INSTANCE->sessionData));
}

// Out of sight, the system may end the game without another word. From then on until all is answered, the
// device keeps what the next start has to send, and whether it may have been sent before.
void NetworkManager::KeepFarmActions() {
    if (!keepsFarmActions) return;
    KeptFarmActions left{farmActionsUserId};
    Ref<SessionData> session = unansweredSession;
    if (unansweredActions) left.unanswered = unansweredActions;
    for (const Ref<ApiCall>& call : queue) {
        if (call->endpoint != &Api::UpdateFarm || call->state == ApiCall::State::FINISH) continue;
        List<Ref<FarmAction>> actions = fromJson<UpdateFarmReq>(call->json).actions;
        if (call->isRepeated || call->state >= ApiCall::State::CONNECTING)
            left.unanswered = actions, session = call->session;
        else
            for (const Ref<FarmAction>& action : actions) left.unsent.add(action);
    }
    for (const Ref<FarmAction>& action : farmActions) left.unsent.add(action);
    if (left.unanswered.size()) left.session = make<Session>(session->cryptoKey, session->sessionId);
    left.Save();
    keepsFarmActions = left.unanswered.size() || left.unsent.size();
}
void NetworkManager::TakeKeptFarmActions() {
    KeptFarmActions kept = KeptFarmActions::Load();
    farmActionsUserId = kept.userId;
    farmActions = kept.unsent;
    if (kept.session) {
        unansweredActions = kept.unanswered;
        unansweredSession = make<SessionData>();
        unansweredSession->sessionId = kept.session->sessionId;
        unansweredSession->cryptoKey = kept.session->cryptoKey;
    }
    keepsFarmActions = needsSession = kept.session || kept.unsent.size();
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
