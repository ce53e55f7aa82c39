#pragma once

#include "engine/scene/Component.h"

// Shows the dock as locked or as open, whatever its records say, to see it in the farm's looks.
class DebugDockKeys : public Component {
public:
    void ShowLocked();
    void ShowOpen();
};
