#pragma once

#include "engine/scene/Component.h"

class UiToggleButton;

// The settings of notifications: a switch for each kind. A change takes effect when the game next goes out of
// sight.
class NorticePopUp : public Component {
public:
    Handle<UiToggleButton> presentToggle, comleteProduce, comleteCowProduction, comleteChikenProduction,
        arrivedShip, secretbedReloadAction, secretbedStepUp;

    void OnCreated() override;

private:
    void Connect(Handle<UiToggleButton> toggle, bool isOn, void (*set)(bool));
};
