#include "features/debug/UiDebugSetting.h"

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Fields.h"
#include "engine/touch/Toggle.h"
#include "features/story/EventManager.h"
#include "net/NetworkManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDebugSetting, Component)
FIELDS(UiDebugSetting, ignoreEventsToggle, useClientJsonToggle, fastLevelUpToggle, skipIapInitializeToggle)
HANDLERS(UiDebugSetting, OnOKButtonClick)

void UiDebugSetting::OnStarted() {
    const LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    ignoreEventsToggle->on = save.debugIgnoreEvents;
    useClientJsonToggle->on = save.debugUseClientJson;
    fastLevelUpToggle->on = save.debugFastLevelUp;
    skipIapInitializeToggle->on = save.debugSkipIapInitialize;
}

void UiDebugSetting::OnOKButtonClick() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    save.debugIgnoreEvents = EventManager::Instance()->ignoreEvents = ignoreEventsToggle->on;
    save.debugUseClientJson = NetworkManager::Instance()->useClientJson = useClientJsonToggle->on;
    save.debugFastLevelUp = fastLevelUpToggle->on;
    save.debugSkipIapInitialize = skipIapInitializeToggle->on;
    if (save.debugUseClientJson) MasterTables::LoadLocal(UserDataManager::GetLang());
    SaveDataManager::SaveLocalData();
    object.get<UiPopupScript>()->Close();
}
