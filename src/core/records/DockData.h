#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"
#include "engine/base/Map.h"

// How a compartment of a ship is filled.
enum class DockLoadMethod : int { INVALID, ITEM, COUPON, VIDEO, MAX };

// How the dock shows a compartment.
enum class DockCompartmentState : int {
    INVALID = -1,
    DEFAULT,
    NOT_PACKED_PLEASE_HELP,
    NOT_PACKED_NO_HELP,
    PACKED_ANIMATION,
    PACKED_NOT_ANIMATION,
    PACKED_ANIMATION_HELP,
    PACKED_NOT_ANIMATION_HELP,
    HELPED_NOT_THANKS,
    HELPED_THANKS
};

// The dock's building.
struct Dock {
    std::int64_t unlockTime = 0;  // when the building is done; 0 before it starts
    bool unlocked = false;        // its owner has opened it
};

// A compartment of a ship: it takes a number of one item. Friends may fill it when the owner asks for help.
struct ShipItem {
    static constexpr int COUPON_ITEM_ID = 92001;  // one fills any compartment
    bool helpCompleted = false;                   // a friend has filled it
    bool helpRequested = false;                   // the owner asked for help
    bool helpRewardSent = false;                  // the owner has thanked the friend
    int helperId = 0;
    std::string helperName;
    std::string helperNameLang;
    int helperProfileIconId = 0;
    int index = 0;
    int itemCount = 0;
    int itemId = 0;
    bool loaded = false;
    std::int64_t updatedAt = 0;
    bool videoWatched = false;  // a video filled it

    bool IsHelpRequestedAndIncompleteAndNotLoaded() const {
        return helpRequested && !helpCompleted && !loaded;
    }
    void SetLoadedVideoWatched() { loaded = videoWatched = true; }
    void SetLoadedHelpThanked() { loaded = helpRewardSent = true; }
    void SetHelpedBy(int userId, const std::string& name, const std::string& nameLang, int profileIconId);
    Map<int, int> CalcCost(DockLoadMethod method) const;  // what this method takes: item to count
    int CalculateXpYielded() const;                       // for filling it
    DockCompartmentState GetCompartmentState(bool otherPlayer) const;
};

// A ship waits at the dock until all its compartments are full, sails away and comes back with a reward.
struct Ship {
    bool usingFakeArrivalTime = false;  // the client set the arrival itself; such a trip can't be shortened
    std::int64_t arrivalTime = 0, departureTime = 0;
    int departureCount = 0;
    int index = 0;
    List<Ref<ShipItem>> items;
    Ref<PresentBoxItem> rewardItem = make<PresentBoxItem>();  // null once it was taken

    Ref<ShipItem> GetShipItem(int position) const;
    void SortItems();
    void ReplaceShipItem(const Ref<ShipItem>& item);
    bool IsFullyLoaded() const;  // false for a ship without compartments
    bool IsHelpRequested() const;
    bool IsHelpCompleted() const;
    bool IsHelpThanked() const;
    bool IsHelpAbortedByOwner() const;  // asked for help, but filled the compartment alone
    bool IsHelping() const;             // a request for help is open
    bool IsHelpRequestedOnCompartment(int position) const { return items[position]->helpRequested; }
    bool IsCompartmentLoaded(int position) const { return items[position]->loaded; }
    void SetHelpRequested(int position) { items[position]->helpRequested = true; }
    void SetLoaded(int position) { items[position]->loaded = true; }
    int getHelpRequestedCompartmentIndex() const;  // -1 when there is none
    bool CanWatchVideo(int position) const;        // one for each ship and trip; not where help was asked for
    bool ShipArrived(std::int64_t now) const { return now >= arrivalTime; }
    int GetHelpRequestedItemID() const;  // 0 when the ship asks for no help
};

// The dock of a farm, with up to two ships.
struct DockData {
    bool isOtherPlayer = false;
    Ref<Dock> dock = make<Dock>();
    List<Ref<Ship>> ships;

    bool IsDockOpen() const { return dock->unlocked; }
    bool IsShipUnlocked(int index) const { return ships && index < ships.size(); }
    Ref<Ship> GetShip(int index) const;
    Ref<ShipItem> GetShipItem(int shipIndex, int itemIndex) const;
    void SetTimeUntilShipArrives(int index, float secondsFromNow);
    void ClearRewardItemData(int shipIndex) { ships[shipIndex]->rewardItem = nullptr; }
    void SortShipsAndTheirItems();
    void CopyFrom(const DockData& other);  // the building and the ships
    void ReplaceShip(const Ref<Ship>& ship);
    void ReplaceShipItem(int shipIndex, const Ref<ShipItem>& item) {
        ships[shipIndex]->ReplaceShipItem(item);
    }
    List<int> GetExistsHelpingShipItemIDs() const;
};
