#pragma once

#include "engine/scene/Component.h"

class UiToggleButton;

// The settings of notifications: a switch for each kind. They count from the next time that the game goes
// out of sight.
class NorticePopUp : public Component {
public:
    Handle<UiToggleButton> m_presentToggle, m_comleteProduce, m_comleteCowProduction,
        m_comleteChikenProduction, m_ArrivedShip, m_SecretbedReloadAction, m_SecretbedStepUp;

    void OnCreated() override;

private:
    void Connect(Handle<UiToggleButton> toggle, bool isOn, void (*set)(bool));
};
