#pragma once

#include "engine/scene/Component.h"

// Opens a help of the user-help table, for the button of the screen that it explains.
class HelpPages : public Component {
public:
    int group = 0;
    void Open();
};
