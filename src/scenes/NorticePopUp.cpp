#include "scenes/NorticePopUp.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/UiToggleButton.h"

COMPONENT(NorticePopUp, Component)
FIELDS(NorticePopUp, m_presentToggle, m_comleteProduce, m_comleteCowProduction, m_comleteChikenProduction,
       m_ArrivedShip, m_SecretbedReloadAction, m_SecretbedStepUp)

void NorticePopUp::OnCreated() {
    using User = UserDataManager;
    Connect(m_presentToggle, User::GetPresentNotificationEnabled(), &User::SetPresentNotificationEnabled);
    Connect(m_comleteProduce, User::GetCompleteProduceNotificationEnabled(),
            &User::SetCompleteProduceNotificationEnabled);
    Connect(m_comleteCowProduction, User::GetCompleteCowProductionNotificationEnabled(),
            &User::SetCompleteCowProductionNotificationEnabled);
    Connect(m_comleteChikenProduction, User::GetCompleteChickenProductionNotificationEnabled(),
            &User::SetCompleteChickenProductionNotificationEnabled);
    Connect(m_ArrivedShip, User::GetArrivedShipNotificationEnabled(),
            &User::SetArrivedShipNotificationEnabled);
    Connect(m_SecretbedReloadAction, User::GetSecretFlowerbedReloadActionNotificationEnabled(),
            &User::SetSecretFlowerbedReloadActionNotificationEnabled);
    Connect(m_SecretbedStepUp, User::GetSecretFlowerbedStepUpNotificationEnabled(),
            &User::SetSecretFlowerbedStepUpNotificationEnabled);
}

void NorticePopUp::Connect(Handle<UiToggleButton> toggle, bool isOn, void (*set)(bool)) {
    toggle->on = isOn;
    toggle->onChange.add({this, [set](bool on) { set(on); }});
}
