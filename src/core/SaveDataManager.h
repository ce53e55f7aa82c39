#pragma once

#include <string>

#include "engine/base/Event.h"

struct OwnFarm;

// Keeps GameData's LocalSaveData on the device. A save that can't be read is never overwritten: it stays
// under a key of its own, and the last good one takes its place.
struct SaveDataManager {
    static void Load();           // at start-up; without a save, a new player begins
    static bool hasLostPlayer;    // the device had a player, but its data is damaged
    static bool CheckSavedata();  // whether the device has a save, readable or not
    static bool SaveLocalData();  // whether it is on the disk now; if not, the next save tries again
    // Makes `farm` the one that is played, and keeps the one before among the left farms. Throws
    // StorageFull, and changes nothing, if the device can't store that: the farm would be lost after the
    // next start.
    static void SetUser(const OwnFarm& farm);
    static bool LoadLocalData();  // false, and everything stays as it was, when nothing can be read
    static void ResetSaveData();  // deletes everything, even unreadable saves, and begins a new player
    static Event<> onReset;       // other layers drop what they still hold of the old player
};
