#include "features/garden/SecretGardenUnlockButton.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/layout/UiOneOf.h"

COMPONENT(SecretGardenUnlockButton, Component)
HANDLERS(SecretGardenUnlockButton, OnUnlock)

void SecretGardenUnlockButton::OnCreated() {
    object.get<UiOneOf>()->Show(UserDataManager::GetSecretFlowerGardenUnLock() ? "Open" : "Locked");
}
void SecretGardenUnlockButton::OnUnlock() {
    if (!UserDataManager::GetSecretFlowerGardenUnLock()) UserDataManager::SetSecretFlowerGardenUnLock(true);
    object.get<UiOneOf>()->Show("Open");
}
