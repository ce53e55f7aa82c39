#include "features/debug/DebugTrouble.h"

#include "app/AssetBundleManager.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "ui/popups/PopupManager.h"

COMPONENT(DebugTrouble, Component)
HANDLERS(DebugTrouble, ShowSavePopup)

static void resetSaveData() {
    UserDataManager::ResetUserData();
    SaveDataManager::ResetSaveData();
    AssetBundleManager::ClearAll();
    logInfo("セーブデータ削除");
}
void DebugTrouble::ShowSavePopup() {
    PopupManager::Instance()->CreateYesNoPopup("Delete the save?",
                                               "This device forgets its farm and settings.", &resetSaveData);
}
