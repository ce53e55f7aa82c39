#pragma once

#include "engine/scene/Component.h"

// Shows the dock as locked or as open, whatever its records say, to check its pictures on the farm.
class DebugDockKeys : public Component {
public:
    void ShowLocked();
    void ShowOpen();
};
