#include "app/KeyListener.h"

#include "engine/base/Fields.h"
#include "engine/system/Device.h"
#include "engine/touch/TextField.h"

FIELDS(KeyListenerEvent, keyCode, onKeyDown)
COMPONENT(KeyListener, Component)
FIELDS(KeyListener, keyListenerEvents)

void KeyListener::OnUpdate() {
    if (TextField::isAnyFocused()) return;
    for (KeyListenerEvent& each : keyListenerEvents)
        if (keyPressed(each.keyCode)) each.onKeyDown.raise();
}
