#pragma once

#include "engine/scene/Component.h"

// The developers' buttons in the title's help: server, settings, and deleting the save.
class DebugTrouble : public Component {
public:
    void ShowSavePopup();
};
