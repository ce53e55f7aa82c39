#pragma once

#include "engine/scene/Component.h"

// Deletes the save, with one of the development buttons in the title's help.
class DebugTrouble : public Component {
public:
    void ShowSavePopup();
};
