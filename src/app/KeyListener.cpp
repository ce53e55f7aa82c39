#include "app/KeyListener.h"

#include "engine/base/Fields.h"
#include "engine/system/Device.h"

FIELDS(KeyListenerEvent, keyCode, onKeyDown)
COMPONENT(KeyListener, Component)
FIELDS(KeyListener, keyListenerEvents)

void KeyListener::OnUpdate() {
    for (KeyListenerEvent& each : keyListenerEvents)
        if (keyPressed(each.keyCode)) each.onKeyDown.raise();
}
