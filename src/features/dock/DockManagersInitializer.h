#pragma once

#include "engine/scene/Component.h"

class DockManagers;

// Shows the player's own dock as soon as its pictures are there.
class DockManagersInitializer : public Component {
public:
    Handle<DockManagers> dock;

    void Init();                 // at the start, and once more pictures have been loaded
    void SetActive(bool value);  // it makes room while another farm is shown
    void OnStarted() override { Init(); }
};
