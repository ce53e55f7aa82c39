#pragma once

#include "core/records/DockData.h"
#include "net/NetworkManager.h"
#include "net/wire/DockApi.h"

// Server calls of the dock, reached as `NetworkManager::dockModule`. Change the player's dock before a call.
// When it succeeds, the answer is already in that dock, perhaps as new Ship and ShipItem records: look them
// up again. Ships and their compartments are named by their index.
class DockModule {
public:
    explicit DockModule(const Handle<NetworkManager>& through) : network(through) {}

    // Fetches the dock as the server has it into SessionData::showDockDataResponse; the player's own dock
    // stays as it is. Take the answer out at once, since the next call overwrites it.
    ServerReply Show();

    // ---- The building
    ServerReply StartBuild(std::int64_t buildStartTime);
    ServerReply ShortenBuild(std::int64_t buildShortenTime);
    ServerReply CompleteBuild(std::int64_t buildCompleteTime, float secondsUntilShipArrives);

    // ---- Ships. `finalLoad`: the ship is full now and sails; the answer has its trip and its reward.
    ServerReply AddShip(int index, float secondsUntilItArrives);
    // Fails with DOCK_ALREADY_HELPED_ERROR_CODE if a friend has loaded the compartment before. The server
    // charges nothing then.
    ServerReply Load(int shipIndex, int itemIndex, DockLoadMethod method, bool finalLoad);
    ServerReply ShortenShipTrip(int shipIndex, std::int64_t shortenTime);
    // What the ship has brought is in SessionData::dockRewardPresentBoxItems then.
    ServerReply Receive(const DockReceiveReq& request);

    // ---- Friends
    ServerReply RequestHelp(int shipIndex, int itemIndex);
    // Thanks the friend who has filled the compartment; only then does it count as loaded.
    ServerReply RewardHelp(int shipIndex, int itemIndex, bool finalLoad);
    // Fills a compartment of another player's ship; fails as Load does.
    ServerReply HelpLoad(const DockHelpLoadReq& request);
    // Removes the cached profile, so that lists of friends fetch it again.
    static void ThrowAwayProfileData(int userId);

private:
    Handle<NetworkManager> network;
};
