#pragma once

#include "core/records/DockData.h"
#include "net/NetworkManager.h"
#include "net/wire/DockApi.h"

// The calls of the dock, as `NetworkManager::dockModule`. Whoever makes one changes the player's dock first;
// the answer is in it before the caller goes on. A ship or compartment may be another record by then: ask the
// dock for it again. Ships and compartments go by their index.
class DockModule {
public:
    explicit DockModule(const Handle<NetworkManager>& through) : network(through) {}

    // The dock as the server has it now. The player's own isn't touched: the caller takes the answer out of
    // SessionData::showDockDataResponse, since the next one who asks finds his own there.
    ServerReply Show();

    // ---- The building
    ServerReply StartBuild(std::int64_t buildStartTime);
    ServerReply ShortenBuild(std::int64_t buildShortenTime);
    ServerReply CompleteBuild(std::int64_t buildCompleteTime, float secondsUntilShipArrives);

    // ---- Ships. `finalLoad`: the ship is full now and sails; the answer has its trip and its reward.
    ServerReply AddShip(int index, float secondsUntilItArrives);
    // The failure DOCK_ALREADY_HELPED_ERROR_CODE: a friend was faster, and the server has taken nothing for
    // it.
    ServerReply Load(int shipIndex, int itemIndex, DockLoadMethod method, bool finalLoad);
    ServerReply ShortenShipTrip(int shipIndex, std::int64_t shortenTime);
    // What the ship has brought is in SessionData::dockRewardPresentBoxItems then.
    ServerReply Receive(const DockReceiveReq& request);

    // ---- Friends
    ServerReply RequestHelp(int shipIndex, int itemIndex);
    ServerReply RewardHelp(int shipIndex, int itemIndex, bool finalLoad);
    ServerReply HelpLoad(const DockHelpLoadReq& request);  // fails as Load does
    static void ThrowAwayProfileData(int userId);          // lists of friends ask for it again

private:
    Handle<NetworkManager> network;
};
