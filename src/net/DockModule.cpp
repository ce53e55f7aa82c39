#include "net/DockModule.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/records/SocialEntity.h"

namespace {

DockData& ownDock() { return *GameData::INSTANCE->dockData; }

Ref<DockData> sorted(const Ref<DockData>& dock) {
    dock->SortShipsAndTheirItems();
    return dock;
}

void takeShip(const Ref<Ship>& ship, int index) {
    if (!ship || ship->index != index) throw Error("It brings no ship " + std::to_string(index));
    ship->SortItems();
    ownDock().ReplaceShip(ship);
}

// A ship that has just come into being sails in from nearby, with nothing on board.
void letShipArrive(int index, float secondsFromNow) {
    ownDock().SetTimeUntilShipArrives(index, secondsFromNow);
    ownDock().ClearRewardItemData(index);
}

// The rest of such an answer may be older than what the player has done since.
void takeHelpOfFriends(const Ref<Ship>& from) {
    Ref<Ship> own = ownDock().GetShip(from->index);
    if (!own) return;
    for (const Ref<ShipItem>& item : from->items) {
        Ref<ShipItem> mine = own->GetShipItem(item->index);
        if (item->helpCompleted && mine && mine->IsHelpRequestedAndIncompleteAndNotLoaded())
            own->ReplaceShipItem(item);
    }
}

void showHelpOnVisitedFarm(const DockHelpLoadReq& request) {
    Ref<FarmData> farm = GameData::INSTANCE->social->otherUserFarm;
    if (!farm || !farm->dockData || UserDataManager::GetOtherUserId() != request.targetUserId) return;
    if (Ref<ShipItem> item = farm->dockData->GetShipItem(request.shipIndex, request.itemIndex))
        item->SetHelpedBy(Now::UserId(), UserDataManager::GetFarmName(),
                          UserDataManager::GetFarmNameLangString(), UserDataManager::GetProfileIconId());
}

std::string digestWithItem(int itemId) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(itemId);
    return status->ConvertToHash();
}

}  // namespace

void DockModule::Show(const NetworkCallback& callback) {
    network->Post(Api::DockShow, {}, callback, {network, [](Ref<DockRes> answer) {
                                                    GameData::INSTANCE->sessionData->showDockDataResponse =
                                                        sorted(answer->dockData);
                                                }});
}

// ---- The building
void DockModule::StartBuild(std::int64_t buildStartTime, const NetworkCallback& callback) {
    DockBuildStartReq request;
    request.buildStartTime = buildStartTime;
    network->Post(Api::DockBuildStart, request, callback);
}
void DockModule::ShortenBuild(std::int64_t buildShortenTime, const NetworkCallback& callback) {
    DockBuildShortenReq request;
    request.buildShortenTime = buildShortenTime;
    network->Post(Api::DockBuildShorten, request, callback,
                  {network, [](Ref<DockRes> answer) { ownDock().CopyFrom(*sorted(answer->dockData)); }});
}
void DockModule::CompleteBuild(std::int64_t buildCompleteTime, float secondsUntilShipArrives,
                               const NetworkCallback& callback) {
    DockBuildCompleteReq request;
    request.buildCompleteTime = buildCompleteTime;
    network->Post(Api::DockBuildComplete, request, callback,
                  {network, [secondsUntilShipArrives](Ref<DockRes> answer) {
                       if (!sorted(answer->dockData)->GetShip(0)) throw Error("The new dock has no ship");
                       ownDock().CopyFrom(*answer->dockData);
                       letShipArrive(0, secondsUntilShipArrives);
                   }});
}

// ---- Ships
void DockModule::AddShip(int index, float secondsUntilItArrives, const NetworkCallback& callback) {
    DockShipAddReq request;
    request.index = index;
    network->Post(Api::DockShipAdd, request, callback,
                  {network, [index, secondsUntilItArrives](Ref<DockRes> answer) {
                       takeShip(sorted(answer->dockData)->GetShip(index), index);
                       letShipArrive(index, secondsUntilItArrives);
                   }});
}
void DockModule::Load(int shipIndex, int itemIndex, DockLoadMethod method, bool finalLoad,
                      const NetworkCallback& callback) {
    DockLoadReq request;
    request.shipIndex = shipIndex, request.itemIndex = itemIndex;
    request.method = int(method);
    if (method == DockLoadMethod::COUPON) request.updatedStatus = digestWithItem(ShipItem::COUPON_ITEM_ID);
    if (method == DockLoadMethod::ITEM)
        request.updatedStatus = digestWithItem(ownDock().GetShipItem(shipIndex, itemIndex)->itemId);
    network->Post(Api::DockLoad, request, callback, {network, [shipIndex, finalLoad](Ref<ShipRes> answer) {
                                                         finalLoad ? takeShip(answer->ship, shipIndex)
                                                                   : takeHelpOfFriends(answer->ship);
                                                     }});
}
void DockModule::ShortenShipTrip(int shipIndex, std::int64_t shortenTime, const NetworkCallback& callback) {
    DockShortenReq request;
    request.shipIndex = shipIndex;
    request.shortenTime = shortenTime;
    network->Post(Api::DockShorten, request, callback);
}
void DockModule::Receive(const DockReceiveReq& request, const NetworkCallback& callback) {
    network->Post(Api::DockReceive, request, callback,
                  {network, [shipIndex = request.shipIndex](Ref<DockReceiveRes> answer) {
                       GameData::INSTANCE->sessionData->dockRewardPresentBoxItems = answer->rewardBoxItems;
                       takeShip(answer->ship, shipIndex);
                   }});
}

// ---- Friends
void DockModule::RequestHelp(int shipIndex, int itemIndex, const NetworkCallback& callback) {
    DockHelpRequestReq request;
    request.shipIndex = shipIndex, request.itemIndex = itemIndex;
    network->Post(Api::DockHelpRequest, request, callback);
}
void DockModule::RewardHelp(int shipIndex, int itemIndex, bool finalLoad, const NetworkCallback& callback) {
    DockHelpRewardReq request;
    request.shipIndex = shipIndex, request.itemIndex = itemIndex;
    network->Post(Api::DockHelpReward, request, callback,
                  {network, [shipIndex, finalLoad](Ref<ShipRes> answer) {
                       if (finalLoad) takeShip(answer->ship, shipIndex);
                   }});
}
void DockModule::HelpLoad(const DockHelpLoadReq& request, const NetworkCallback& callback) {
    network->Post(Api::DockHelpLoad, request, callback,
                  {network,
                   [request](Ref<ApiResponse>) {
                       showHelpOnVisitedFarm(request);
                       ThrowAwayProfileData(request.targetUserId);
                   }},
                  {network, [user = request.targetUserId](int, int) { ThrowAwayProfileData(user); }});
}
void DockModule::ThrowAwayProfileData(int userId) {
    List<Ref<Profile>> profiles = GameData::INSTANCE->social->profileList;
    for (int i = profiles.size(); i-- > 0;)
        if (profiles[i]->userId == userId) profiles.removeAt(i);
}
