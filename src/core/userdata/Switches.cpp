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

int UserDataManager::GetHeartCount() { return GameData::INSTANCE->heartData->orderHearts; }
void UserDataManager::SetHeartCount(int hearts) { GameData::INSTANCE->heartData->orderHearts = hearts; }

void UserDataManager::SetDockBuildingType(DockBuildingStateType type) {
    GameData::INSTANCE->localSaveData->type = type;
}
DockBuildingStateType UserDataManager::GetDockBuildingType() {
    return GameData::INSTANCE->localSaveData->type;
}
bool UserDataManager::IsDockCantBuild() { return GetDockBuildingType() == DockBuildingStateType::CANT_BUILD; }
bool UserDataManager::IsDockBuildOrBuildRear() {
    DockBuildingStateType type = GetDockBuildingType();
    return type == DockBuildingStateType::UNBUILT || type == DockBuildingStateType::BUILDING ||
           type == DockBuildingStateType::WAITING_TO_OPEN;
}
bool UserDataManager::IsDockOpen() { return GetDockBuildingType() == DockBuildingStateType::OPEN; }
bool UserDataManager::GetDockUnlocked() { return GameData::INSTANCE->dockData->IsDockOpen(); }

void UserDataManager::SetSecretFlowerGardenUnLock(bool isUnlock) {
    GameData::INSTANCE->localSaveData->secretFlowerGardenUnLock = isUnlock;
    SaveDataManager::SaveLocalData();
}
bool UserDataManager::GetSecretFlowerGardenUnLock() {
    return GameData::INSTANCE->localSaveData->secretFlowerGardenUnLock;
}

bool UserDataManager::IsFavoriteDeco(int decoId) {
    return GameData::INSTANCE->decoList->favoriteDecos.has(decoId);
}
void UserDataManager::ChangeFavoriteState(int decoId, bool state) {
    const List<int>& favorites = GameData::INSTANCE->decoList->favoriteDecos;
    if (!state)
        favorites.remove(decoId);
    else if (!favorites.has(decoId))
        favorites.add(decoId);
    service<ServerCalls>().StoreFavoriteStateChange(decoId, state);
}

int UserDataManager::GetFarmBackgroundId() { return GameData::INSTANCE->coreData->farmBackgroundID; }
int UserDataManager::GetOtherUserFarmBackgroundId() {
    const Ref<FarmData>& farm = GameData::INSTANCE->social->otherUserFarm;
    return farm ? farm->coreData->farmBackgroundID : 0;
}

Ref<SyncEntity> UserDataManager::GetLatestSyncData() {
    return GameData::INSTANCE->sessionData->latestSyncData;
}
void UserDataManager::ClearSyncData() { GameData::INSTANCE->sessionData->latestSyncData = nullptr; }
