#include "features/dock/DockManagersInitializer.h"

#include "app/AssetBundleManager.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "features/dock/DockManagers.h"

COMPONENT(DockManagersInitializer, Component)
FIELDS(DockManagersInitializer, dock)
HANDLERS(DockManagersInitializer, Init, SetActive)

void DockManagersInitializer::Init() {
    if (AssetBundleManager::AreAllAssetsLoaded())
        dock->Init(GameData::INSTANCE->dockData, UserDataManager::GetDockUnlocked());
}
void DockManagersInitializer::SetActive(bool value) { dock->OnEventSetPlayerDockManagersActive(value); }
