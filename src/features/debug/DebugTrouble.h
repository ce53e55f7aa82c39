#pragma once

#include "engine/scene/Component.h"

// What the title's help offers to whoever develops: beside the server and the settings, a new beginning.
class DebugTrouble : public Component {
public:
    void ShowSavePopup();
};
