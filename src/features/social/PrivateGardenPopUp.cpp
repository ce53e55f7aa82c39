#include "features/social/PrivateGardenPopUp.h"

#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "engine/base/Fields.h"
#include "engine/touch/Toggle.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(PrivateGardenPopUp, Component)
FIELDS(PrivateGardenPopUp, gardenToggles)

void PrivateGardenPopUp::OnCreated() {
    SetApplicationUpdateGardenRange();
    ControllToggles();
    for (int i = 0; i < gardenToggles.size(); ++i)
        gardenToggles[i]->onTouched.add(
            {this, [this, i](bool) { SetIsFarmPublicRangeSetting(PrivateMode(i + 1)); }});
}

// Players who haven't chosen a mode yet get it from the older setting, which knows two choices only.
void PrivateGardenPopUp::SetApplicationUpdateGardenRange() {
    if (UserDataManager::GetPrivateMode() == PrivateMode::UNDECIDED)
        UserDataManager::SetPrivateMode(UserDataManager::IsFarmPrivate() ? PrivateMode::NOBODY
                                                                         : PrivateMode::EVERYBODY);
}
void PrivateGardenPopUp::ControllToggles() {
    for (int i = 0; i < gardenToggles.size(); ++i)
        gardenToggles[i]->on = PrivateMode(i + 1) == UserDataManager::GetPrivateMode();
}

void PrivateGardenPopUp::SetIsFarmPublicRangeSetting(PrivateMode mode) {
    bool isChanged = mode != UserDataManager::GetPrivateMode();
    UserDataManager::SetPrivateMode(mode);
    UserDataManager::SetIsFarmPrivate(mode == PrivateMode::NOBODY);
    ControllToggles();  // one of them is always on
    if (isChanged) start(UpdateGardenSetting());
}
Routine PrivateGardenPopUp::UpdateGardenSetting() {
    InputBlock block("PrivateGardenBlocker");
    ServerReply reply = NetworkManager::Instance()->UpdateGardenIsPrivate();
    co_await reply;
}
