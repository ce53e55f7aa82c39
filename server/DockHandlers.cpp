// The dock: its building, the ships, and friends who help to load them.

#include "Balance.h"
#include "Handlers.h"
#include "Harbour.h"
#include "Neighbours.h"
#include "Players.h"
#include "Refusal.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"
#include "net/wire/DockApi.h"

namespace {

constexpr std::int64_t MINUTE = 60000;

DockData& dock() { return *GameData::INSTANCE->dockData; }

// ---- Ships
void sendAway(Ship& ship, std::int64_t at) {
    List<int> boxes = SettingHolder::INSTANCE->FindByKey("ship_reward_boxes")->value_x;
    ship.departureTime = at;
    ship.arrivalTime = at + setting("ship_trip_time") * MINUTE;
    ++ship.departureCount;
    ship.rewardItem = make<PresentBoxItem>(1, boxes[randomInt(0, boxes.size())], PresentType::PRESENT_BOX);
    UserDataManager::RaiseQuestEvent(QuestType::DOCK_SHIP_LAUNCH, 0, 1);
}

Ref<Ship> shipAt(const DockData& at, int index) {
    Rules::demand(index >= 0 && at.IsShipUnlocked(index), "there is no ship " + std::to_string(index));
    return at.GetShip(index);
}
Ref<ShipItem> compartmentAt(const Ship& ship, int index) {
    Rules::demand(index >= 0 && index < ship.items.size(),
                  "the ship has no compartment " + std::to_string(index));
    Rules::demand(ship.ShipArrived(CommonUtil::DeviceTime() + Rules::LEEWAY), "the ship is at sea");
    return ship.items[index];
}

// Takes what fills a compartment from the player, and gives the experience for it.
UpdatedStatus fill(const ShipItem& compartment, DockLoadMethod method) {
    Rules::demand(method > DockLoadMethod::INVALID && method < DockLoadMethod::MAX,
                  "a compartment can't be filled by method " + std::to_string(int(method)));
    Rules::demand(
        method != DockLoadMethod::VIDEO || UserDataManager::CanWatchRewardVideo(RewardVideoType::DOCK_LOAD),
        "there were too many videos within an hour");
    UpdatedStatus counts;
    Map<int, int> cost = compartment.CalcCost(method);
    for (auto [id, count] : cost) Rules::buyMissingItems(id, count);
    UserDataManager::PayForCompartment(compartment, method);
    for (auto [id, count] : cost) counts.UpdateItem(id);
    return counts;
}

void load(const DockLoadReq& request, ShipRes& answer) {
    Ref<Ship> ship = shipAt(dock(), request.shipIndex);
    Ref<ShipItem> compartment = compartmentAt(*ship, request.itemIndex);
    if (compartment->helpCompleted)
        throw Refusal(PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE, "a friend has filled it already");
    Rules::demand(!compartment->loaded, "the compartment is full");
    auto method = DockLoadMethod(request.method);
    if (method == DockLoadMethod::VIDEO) {
        Rules::demand(ship->CanWatchVideo(request.itemIndex),
                      "a video has filled a compartment of this trip already");
        compartment->videoWatched = true;
    }
    Balance::compare(request.updatedStatus, fill(*compartment, method), "loading a ship");
    compartment->loaded = true;
    compartment->updatedAt = CommonUtil::DeviceTime();
    if (ship->IsFullyLoaded()) sendAway(*ship, CommonUtil::DeviceTime());
    answer.ship = ship;
}

void hurryShip(const DockShortenReq& request, ShipRes& answer) {
    Ref<Ship> ship = shipAt(dock(), request.shipIndex);
    Rules::payJewels(Rules::jewelsFor(ship->arrivalTime, request.shortenTime));
    ship->arrivalTime = Rules::timeOf(request.shortenTime);
    Balance::compare(request.updatedStatus, {}, "hurrying a ship");
    answer.ship = ship;
}

void unload(const DockReceiveReq& request, DockReceiveRes& answer) {
    Ref<Ship> ship = shipAt(dock(), request.shipIndex);
    Rules::demand(ship->IsFullyLoaded() && Rules::isOver(ship->arrivalTime), "the ship isn't back");
    answer.rewardBoxItems = Rewards::openBox(ship->rewardItem->presentCode);
    int departures = ship->departureCount;
    ship = Harbour::emptyShip(request.shipIndex);
    ship->departureCount = departures;
    dock().ReplaceShip(ship);
    answer.ship = ship;
}

void addShip(const DockShipAddReq& request, DockRes& answer) {
    Rules::demand(dock().IsDockOpen() && dock().ships.size() == 1 && request.index == 1,
                  "the dock has no room for it");
    Rules::demand(UserDataManager::IsLevelForSecondShip(UserDataManager::GetLevel()),
                  "the level allows no second ship");
    Rules::payCoins(UserDataManager::GetSecondShipCost());
    dock().ships.add(Harbour::emptyShip(1));
    Balance::compare(request.updatedStatus, {}, "adding a ship");
    answer.dockData = GameData::INSTANCE->dockData;
}

// ---- The building
void startBuilding(const DockBuildStartReq& request, ApiResponse&) {
    Dock& building = *dock().dock;
    Rules::demand(!building.unlockTime, "the dock is being built already");
    Rules::demand(UserDataManager::CanBuildDock(),
                  "the level allows no dock, or there is no land by the sea");
    Rules::payCoins(setting("dock_build_cost"));
    building.unlockTime = Rules::timeOf(request.buildStartTime) + setting("dock_build_time") * MINUTE;
    Balance::compare(request.updatedStatus, {}, "building the dock");
}

void hurryBuilding(const DockBuildShortenReq& request, DockRes& answer) {
    Dock& building = *dock().dock;
    Rules::demand(building.unlockTime && !building.unlocked, "the dock isn't being built");
    Rules::payJewels(Rules::jewelsFor(building.unlockTime, request.buildShortenTime));
    building.unlockTime = Rules::timeOf(request.buildShortenTime);
    Balance::compare(request.updatedStatus, {}, "hurrying the dock");
    answer.dockData = GameData::INSTANCE->dockData;
}

void openDock(const DockBuildCompleteReq&, DockRes& answer) {
    Dock& building = *dock().dock;
    Rules::demand(building.unlockTime && Rules::isOver(building.unlockTime), "the dock isn't done");
    Rules::demand(!building.unlocked, "the dock is open already");
    building.unlocked = true;
    dock().ships = {Harbour::emptyShip(0)};
    answer.dockData = GameData::INSTANCE->dockData;
}

// ---- Friends
void askForHelp(const DockHelpRequestReq& request, ApiResponse&) {
    Ref<Ship> ship = shipAt(dock(), request.shipIndex);
    Ref<ShipItem> compartment = compartmentAt(*ship, request.itemIndex);
    Rules::demand(!ship->IsHelpRequested() && !compartment->loaded, "the ship has asked for help already");
    compartment->helpRequested = true;
    compartment->updatedAt = CommonUtil::DeviceTime();
}

void thank(ServerContext& server, const DockHelpRewardReq& request, ShipRes& answer) {
    Ref<Ship> ship = shipAt(dock(), request.shipIndex);
    Ref<ShipItem> compartment = compartmentAt(*ship, request.itemIndex);
    Rules::demand(compartment->helpCompleted && !compartment->loaded, "there is nobody to thank");
    compartment->SetLoadedHelpThanked();
    if (!server.neighbours.has(compartment->helperId)) Harbour::thankHelper(server.players, *compartment);
    if (ship->IsFullyLoaded()) sendAway(*ship, CommonUtil::DeviceTime());
    answer.ship = ship;
}

// Fills a compartment of another player's ship. The visitor may still see a ship that has sailed since, or an
// older wish: then `updatedAt` differs.
void help(ServerContext& server, const DockHelpLoadReq& request) {
    Rules::demand(request.targetUserId != server.playerId && server.players.exists(request.targetUserId),
                  "there is no player " + std::to_string(request.targetUserId) + " to help");
    Ref<ShipItem> compartment = shipAt(*server.players.get(request.targetUserId)->dockData, request.shipIndex)
                                    ->GetShipItem(request.itemIndex);
    if (!compartment || !compartment->IsHelpRequestedAndIncompleteAndNotLoaded() ||
        compartment->updatedAt != request.updatedAt)
        throw Refusal(PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE, "somebody has filled it already");
    Balance::compare(request.updatedStatus, fill(*compartment, DockLoadMethod(request.method)),
                     "helping a friend");
    compartment->SetHelpedBy(server.playerId, UserDataManager::GetFarmName(),
                             UserDataManager::GetFarmNameLangString(), UserDataManager::GetProfileIconId());
    UserDataManager::RaiseQuestEvent(QuestType::DOCK_HELP, 0, 1);
    server.players.save(request.targetUserId);  // ApiServer saves only the player who sent the request
}

}  // namespace

void addDockHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::DockShow, [&server](const ApiRequest&, DockRes& answer) {
        server.neighbours.helpWith(server.playerId, CommonUtil::DeviceTime());
        answer.dockData = GameData::INSTANCE->dockData;
    });
    handlers.on(Api::DockBuildStart, startBuilding);
    handlers.on(Api::DockBuildShorten, hurryBuilding);
    handlers.on(Api::DockBuildComplete, openDock);
    handlers.on(Api::DockShipAdd, addShip);
    handlers.on(Api::DockLoad, [&server](const DockLoadReq& request, ShipRes& answer) {
        // Comes first, so that the answer also shows what neighbours have filled meanwhile.
        server.neighbours.helpWith(server.playerId, CommonUtil::DeviceTime());
        load(request, answer);
    });
    handlers.on(Api::DockShorten, hurryShip);
    handlers.on(Api::DockReceive, unload);
    handlers.on(Api::DockHelpRequest, askForHelp);
    handlers.on(Api::DockHelpReward, [&server](const DockHelpRewardReq& request, ShipRes& answer) {
        thank(server, request, answer);
    });
    handlers.on(Api::DockHelpLoad,
                [&server](const DockHelpLoadReq& request, ApiResponse&) { help(server, request); });
}
