#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

struct KeyListenerEvent {
    std::string keyCode;
    Event<> onKeyDown;
};

// Raises events for chosen keys of a keyboard, but not while the player writes.
class KeyListener : public Component {
public:
    List<KeyListenerEvent> keyListenerEvents;
    void OnUpdate() override;
};
