#pragma once

#include "engine/scene/Component.h"

class DockManagers;

// Shows the player's own dock as soon as its pictures are there.
class DockManagersInitializer : public Component {
public:
    Handle<DockManagers> dock;

    void Init();                 // at the start, and again whenever assets have been loaded
    void SetActive(bool value);  // false while another farm is shown
    void OnStarted() override { Init(); }
};
