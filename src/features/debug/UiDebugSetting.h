#pragma once

#include "engine/scene/Component.h"

class Toggle;

// Switches that the device keeps. After a restart, the first two take effect only when OK is tapped again.
// The third, for a fast level-up, is only stored: it has no effect.
class UiDebugSetting : public Component {
public:
    Handle<Toggle> ignoreEventsToggle, useClientJsonToggle, fastLevelUpToggle, skipIapInitializeToggle;

    void OnOKButtonClick();

    void OnStarted() override;
};
