#pragma once

#include "engine/scene/Component.h"

class Toggle;

// Switches that the device keeps. The first two begin to work with OK, anew in each run of the game.
class UiDebugSetting : public Component {
public:
    Handle<Toggle> ignoreEventsToggle, useClientJsonToggle, fastLevelUpToggle, skipIapInitializeToggle;

    void OnOKButtonClick();

    void OnStarted() override;
};
