#include "scenes/NorticePopUp.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/buttons/UiToggleButton.h"

COMPONENT(NorticePopUp, Component)
FIELDS(NorticePopUp, presentToggle, comleteProduce, comleteCowProduction, comleteChikenProduction,
       arrivedShip, secretbedReloadAction, secretbedStepUp)

void NorticePopUp::OnCreated() {
    using User = UserDataManager;
    Connect(presentToggle, User::GetPresentNotificationEnabled(), &User::SetPresentNotificationEnabled);
    Connect(comleteProduce, User::GetCompleteProduceNotificationEnabled(),
            &User::SetCompleteProduceNotificationEnabled);
    Connect(comleteCowProduction, User::GetCompleteCowProductionNotificationEnabled(),
            &User::SetCompleteCowProductionNotificationEnabled);
    Connect(comleteChikenProduction, User::GetCompleteChickenProductionNotificationEnabled(),
            &User::SetCompleteChickenProductionNotificationEnabled);
    Connect(arrivedShip, User::GetArrivedShipNotificationEnabled(), &User::SetArrivedShipNotificationEnabled);
    Connect(secretbedReloadAction, User::GetSecretFlowerbedReloadActionNotificationEnabled(),
            &User::SetSecretFlowerbedReloadActionNotificationEnabled);
    Connect(secretbedStepUp, User::GetSecretFlowerbedStepUpNotificationEnabled(),
            &User::SetSecretFlowerbedStepUpNotificationEnabled);
}

void NorticePopUp::Connect(Handle<UiToggleButton> toggle, bool isOn, void (*set)(bool)) {
    toggle->on = isOn;
    toggle->onChange.add({this, [set](bool on) { set(on); }});
}
