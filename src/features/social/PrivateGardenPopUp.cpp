#include "features/social/PrivateGardenPopUp.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/touch/Toggle.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(PrivateGardenPopUp, Component)
FIELDS(PrivateGardenPopUp, gardenToggles)

static constexpr int EVERYBODY = 1, NOBODY = 2;

void PrivateGardenPopUp::OnCreated() {
    SetApplicationUpdateGardenRange();
    ControllToggles();
    for (int i = 0; i < gardenToggles.size(); ++i)
        gardenToggles[i]->onTouched.add({this, [this, i](bool) { SetIsFarmPublicRangeSetting(i + 1); }});
}

// Players from before there were three choices have none yet.
void PrivateGardenPopUp::SetApplicationUpdateGardenRange() {
    if (!UserDataManager::GetPrivateMode())
        UserDataManager::SetPrivateMode(UserDataManager::IsFarmPrivate() ? NOBODY : EVERYBODY);
}
void PrivateGardenPopUp::ControllToggles() {
    for (int i = 0; i < gardenToggles.size(); ++i)
        gardenToggles[i]->on = i + 1 == UserDataManager::GetPrivateMode();
}

void PrivateGardenPopUp::SetIsFarmPublicRangeSetting(int mode) {
    bool isChanged = mode != UserDataManager::GetPrivateMode();
    UserDataManager::SetPrivateMode(mode);
    UserDataManager::SetIsFarmPrivate(mode == NOBODY);
    ControllToggles();  // one of them is always on
    if (isChanged) start(UpdateGardenSetting());
}
Routine PrivateGardenPopUp::UpdateGardenSetting() {
    InputBlock block("PrivateGardenBlocker");
    ServerReply reply;
    NetworkManager::Instance()->UpdateGardenIsPrivate(reply);
    co_await reply;
}
