#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// A whole screen, as large as the device's. Its child "UiSafeArea" covers what can be seen well.
class UiArea : public Component {
public:
    void CloseArea() { destroy(object); }
    void GotoTitle();
    void OnEnabled() override;

private:
    Routine CoverScreen();
};
