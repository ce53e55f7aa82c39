#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

// An event that a template chooses for its object, to be raised by others.
class GameEventHolder : public Component {
public:
    Ref<GameEvent> gameEvent;
    void RaiseEvent();
};
