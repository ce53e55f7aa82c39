#pragma once

#include "engine/base/Ref.h"

enum class DockBuildingStateType : int;
struct SyncEntity;

// Hearts, the dock, the secret garden's lock, favourite decos, backgrounds and the latest news. See
// UserDataManager.
class PlayerSwitches {
public:
    static int GetHeartCount();
    static void SetHeartCount(int hearts);
    static void SetDockBuildingType(DockBuildingStateType type);  // doesn't save
    static DockBuildingStateType GetDockBuildingType();
    static bool IsDockCantBuild();
    static bool IsDockBuildOrBuildRear();  // can be built, is being built or waits to be opened
    static bool IsDockOpen();
    static bool GetDockUnlocked();  // as IsDockOpen, but by the server's data
    static bool CanBuildDock();     // the level is high enough, and an area by the sea is open
    static void SetSecretFlowerGardenUnLock(bool isUnlock);
    static bool GetSecretFlowerGardenUnLock();
    static bool IsFavoriteDeco(int decoId);
    static void ChangeFavoriteState(int decoId, bool state);
    static int GetFarmBackgroundId();
    static int GetOtherUserFarmBackgroundId();
    static Ref<SyncEntity> GetLatestSyncData();
    static void ClearSyncData();
};
