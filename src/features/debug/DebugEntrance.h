#pragma once

#include "engine/scene/Component.h"

// Puts the button of the development tools onto each main scene. Only development builds have this folder.
class DebugEntrance : public Component {
public:
    Handle<Object> button;  // the template

    void OnUpdate() override;

private:
    Handle<Object> shown;
};
