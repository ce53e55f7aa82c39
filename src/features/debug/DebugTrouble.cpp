#include "features/debug/DebugTrouble.h"

#include "app/AssetBundleManager.h"
#include "app/BGMManager.h"
#include "app/SEManager.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "ui/popups/PopupManager.h"

COMPONENT(DebugTrouble, Component)
HANDLERS(DebugTrouble, ShowSavePopup)

// Deletes the farm and the settings but keeps the chosen server, on which the next farm begins.
static void resetSaveData() {
    Ref<ServerData> server = GameData::INSTANCE->localSaveData->serverData;
    UserDataManager::ResetUserData();
    SaveDataManager::ResetSaveData();
    GameData::INSTANCE->localSaveData->serverData = server;
    SaveDataManager::SaveLocalData();
    if (auto sounds = SEManager::Instance()) sounds->SetVolume(GameData::INSTANCE->localSaveData->vol_se);
    if (auto music = BGMManager::Instance()) music->SetVolume(GameData::INSTANCE->localSaveData->vol_bgm);
    AssetBundleManager::ClearAll();
    logInfo("セーブデータ削除");
}
void DebugTrouble::ShowSavePopup() {
    PopupManager::Instance()->CreateYesNoPopup("Delete the save?",
                                               "This device forgets its farm and settings.", &resetSaveData);
}
