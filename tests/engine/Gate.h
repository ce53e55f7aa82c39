#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// A garden gate: it swings open when it is touched, and closes by itself.
class Gate : public Component {
public:
    Handle<Object> leaf;
    float openSeconds = 2;
    Event<> onOpened;

    void Open();

private:
    Routine Swing();
    Routine swinging;
};
