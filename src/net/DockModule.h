#pragma once

#include "core/records/DockData.h"
#include "net/NetworkCallback.h"
#include "net/NetworkManager.h"
#include "net/wire/DockApi.h"

// The calls of the dock, as `NetworkManager::dockModule`. Whoever makes one changes the player's dock first;
// the answer is in it before the callback comes. A ship or compartment may be another record by then: ask the
// dock for it again. Ships and compartments go by their index.
class DockModule {
public:
    explicit DockModule(const Handle<NetworkManager>& through) : network(through) {}

    // The dock as the server has it now. The player's own isn't touched: the callback takes the answer out of
    // SessionData::showDockDataResponse, since the next one who asks finds his own there.
    void Show(const NetworkCallback& callback);

    // ---- The building
    void StartBuild(std::int64_t buildStartTime, const NetworkCallback& callback = {});
    void ShortenBuild(std::int64_t buildShortenTime, const NetworkCallback& callback = {});
    void CompleteBuild(std::int64_t buildCompleteTime, float secondsUntilShipArrives,
                       const NetworkCallback& callback);

    // ---- Ships. `finalLoad`: the ship is full now and sails; the answer has its trip and its reward.
    void AddShip(int index, float secondsUntilItArrives, const NetworkCallback& callback);
    // The failure DOCK_ALREADY_HELPED_ERROR_CODE: a friend was faster, and the server has taken nothing for
    // it.
    void Load(int shipIndex, int itemIndex, DockLoadMethod method, bool finalLoad,
              const NetworkCallback& callback = {});
    void ShortenShipTrip(int shipIndex, std::int64_t shortenTime, const NetworkCallback& callback = {});
    // What the ship has brought is in SessionData::dockRewardPresentBoxItems then.
    void Receive(const DockReceiveReq& request, const NetworkCallback& callback);

    // ---- Friends
    void RequestHelp(int shipIndex, int itemIndex, const NetworkCallback& callback = {});
    void RewardHelp(int shipIndex, int itemIndex, bool finalLoad, const NetworkCallback& callback = {});
    void HelpLoad(const DockHelpLoadReq& request, const NetworkCallback& callback);  // fails as Load does
    static void ThrowAwayProfileData(int userId);  // lists of friends ask for it again

private:
    Handle<NetworkManager> network;
};
