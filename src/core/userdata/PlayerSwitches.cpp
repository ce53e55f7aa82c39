#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DockData.h"
#include "core/records/HeartEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/records/SocialEntity.h"
#include "core/records/SyncEntity.h"
#include "core/services/ServerCalls.h"
#include "core/tables/SettingHolder.h"

int PlayerSwitches::GetHeartCount() { return GameData::INSTANCE->heartData->orderHearts; }
void PlayerSwitches::SetHeartCount(int hearts) { GameData::INSTANCE->heartData->orderHearts = hearts; }

void PlayerSwitches::SetDockBuildingType(DockBuildingStateType type) {
    GameData::INSTANCE->localSaveData->type = type;
}
DockBuildingStateType PlayerSwitches::GetDockBuildingType() {
    return GameData::INSTANCE->localSaveData->type;
}
bool PlayerSwitches::IsDockCantBuild() { return GetDockBuildingType() == DockBuildingStateType::CANT_BUILD; }
bool PlayerSwitches::IsDockBuildOrBuildRear() {
    DockBuildingStateType type = GetDockBuildingType();
    return type == DockBuildingStateType::UNBUILT || type == DockBuildingStateType::BUILDING ||
           type == DockBuildingStateType::WAITING_TO_OPEN;
}
bool PlayerSwitches::IsDockOpen() { return GetDockBuildingType() == DockBuildingStateType::OPEN; }
bool PlayerSwitches::CanBuildDock() {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    int level = settings.GetDockUnlockLevel();
    bool isComplete = level >= 0 && settings.GetDockBuildCost() >= 0 && settings.GetDockBuildTime() >= 0;
    if (!isComplete || UserDataManager::GetLevel() < level) return false;
    for (auto [id, nothing] : UserDataManager::GetExpansionHash()) {
        int x, y;
        CommonUtil::GetExpansionGridPosition(id, x, y);
        if (x == settings.GetDockUnlockGridX()) return true;
    }
    return false;
}
bool PlayerSwitches::GetDockUnlocked() { return GameData::INSTANCE->dockData->IsDockOpen(); }

void PlayerSwitches::SetSecretFlowerGardenUnLock(bool isUnlock) {
    GameData::INSTANCE->localSaveData->secretFlowerGardenUnLock = isUnlock;
    SaveDataManager::SaveLocalData();
}
bool PlayerSwitches::GetSecretFlowerGardenUnLock() {
    return GameData::INSTANCE->localSaveData->secretFlowerGardenUnLock;
}

bool PlayerSwitches::IsFavoriteDeco(int decoId) {
    return GameData::INSTANCE->decoList->favoriteDecos.has(decoId);
}
void PlayerSwitches::ChangeFavoriteState(int decoId, bool state) {
    const List<int>& favorites = GameData::INSTANCE->decoList->favoriteDecos;
    if (!state)
        favorites.remove(decoId);
    else if (!favorites.has(decoId))
        favorites.add(decoId);
    service<ServerCalls>().StoreFavoriteStateChange(decoId, state);
}

int PlayerSwitches::GetFarmBackgroundId() { return GameData::INSTANCE->coreData->farmBackgroundID; }
int PlayerSwitches::GetOtherUserFarmBackgroundId() {
    const Ref<FarmData>& farm = GameData::INSTANCE->social->otherUserFarm;
    return farm ? farm->coreData->farmBackgroundID : 0;
}

Ref<SyncEntity> PlayerSwitches::GetLatestSyncData() {
    return GameData::INSTANCE->sessionData->latestSyncData;
}
void PlayerSwitches::ClearSyncData() { GameData::INSTANCE->sessionData->latestSyncData = nullptr; }
