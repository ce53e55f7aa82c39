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

// Lets a new ship arrive after some seconds, without a reward on board.
void letShipArrive(int index, float secondsFromNow) {
    ownDock().SetTimeUntilShipArrives(index, secondsFromNow);
    ownDock().ClearRewardItemData(index);
}

// Takes only the friends' help from the answer: its other values may be older than what the player has done
// since.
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

ServerReply DockModule::Show() {
    return network->Ask(Api::DockShow, {}, [](auto& answer) {
        GameData::INSTANCE->sessionData->showDockDataResponse = sorted(answer.dockData);
    });
}

// ---- The building
ServerReply DockModule::StartBuild(std::int64_t buildStartTime) {
    DockBuildStartReq request;
    request.buildStartTime = buildStartTime;
    return network->Ask(Api::DockBuildStart, request);
}
ServerReply DockModule::ShortenBuild(std::int64_t buildShortenTime) {
    DockBuildShortenReq request;
    request.buildShortenTime = buildShortenTime;
    return network->Ask(Api::DockBuildShorten, request,
                        [](auto& answer) { ownDock().CopyFrom(*sorted(answer.dockData)); });
}
ServerReply DockModule::CompleteBuild(std::int64_t buildCompleteTime, float secondsUntilShipArrives) {
    DockBuildCompleteReq request;
    request.buildCompleteTime = buildCompleteTime;
    return network->Ask(Api::DockBuildComplete, request, [secondsUntilShipArrives](auto& answer) {
        if (!sorted(answer.dockData)->GetShip(0)) throw Error("The new dock has no ship");
        ownDock().CopyFrom(*answer.dockData);
        letShipArrive(0, secondsUntilShipArrives);
    });
}

// ---- Ships
ServerReply DockModule::AddShip(int index, float secondsUntilItArrives) {
    DockShipAddReq request;
    request.index = index;
    return network->Ask(Api::DockShipAdd, request, [index, secondsUntilItArrives](auto& answer) {
        takeShip(sorted(answer.dockData)->GetShip(index), index);
        letShipArrive(index, secondsUntilItArrives);
    });
}
ServerReply DockModule::Load(int shipIndex, int itemIndex, DockLoadMethod method, bool finalLoad) {
    DockLoadReq request;
    request.shipIndex = shipIndex;
    request.itemIndex = itemIndex;
    request.method = int(method);
    if (method == DockLoadMethod::COUPON) request.updatedStatus = digestWithItem(ShipItem::COUPON_ITEM_ID);
    if (method == DockLoadMethod::ITEM)
        request.updatedStatus = digestWithItem(ownDock().GetShipItem(shipIndex, itemIndex)->itemId);
    return network->Ask(Api::DockLoad, request, [shipIndex, finalLoad](auto& answer) {
        if (finalLoad)
            takeShip(answer.ship, shipIndex);
        else
            takeHelpOfFriends(answer.ship);
    });
}
ServerReply DockModule::ShortenShipTrip(int shipIndex, std::int64_t shortenTime) {
    DockShortenReq request;
    request.shipIndex = shipIndex;
    request.shortenTime = shortenTime;
    return network->Ask(Api::DockShorten, request);
}
ServerReply DockModule::Receive(const DockReceiveReq& request) {
    return network->Ask(Api::DockReceive, request, [shipIndex = request.shipIndex](auto& answer) {
        GameData::INSTANCE->sessionData->dockRewardPresentBoxItems = answer.rewardBoxItems;
        takeShip(answer.ship, shipIndex);
    });
}

// ---- Friends
ServerReply DockModule::RequestHelp(int shipIndex, int itemIndex) {
    DockHelpRequestReq request;
    request.shipIndex = shipIndex;
    request.itemIndex = itemIndex;
    return network->Ask(Api::DockHelpRequest, request);
}
ServerReply DockModule::RewardHelp(int shipIndex, int itemIndex, bool finalLoad) {
    DockHelpRewardReq request;
    request.shipIndex = shipIndex;
    request.itemIndex = itemIndex;
    return network->Ask(Api::DockHelpReward, request, [shipIndex, finalLoad](auto& answer) {
        if (finalLoad) takeShip(answer.ship, shipIndex);
    });
}
ServerReply DockModule::HelpLoad(const DockHelpLoadReq& request) {
    return network->Ask(
        Api::DockHelpLoad, request,
        [request](auto&) {
            showHelpOnVisitedFarm(request);
            ThrowAwayProfileData(request.targetUserId);
        },
        [user = request.targetUserId](int, int) { ThrowAwayProfileData(user); });
}
void DockModule::ThrowAwayProfileData(int userId) {
    List<Ref<Profile>> profiles = GameData::INSTANCE->social->profileList;
    for (int i = profiles.size(); i-- > 0;)
        if (profiles[i]->userId == userId) profiles.removeAt(i);
}
