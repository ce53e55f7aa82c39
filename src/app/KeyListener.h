#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

struct KeyListenerEvent {
    std::string keyCode;
    Event<> onKeyDown;
};

// Raises events for chosen keys of a keyboard.
class KeyListener : public Component {
public:
    List<KeyListenerEvent> keyListenerEvents;
    void OnUpdate() override;
};
