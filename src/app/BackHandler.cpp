#include "app/BackHandler.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "engine/system/Device.h"
#include "engine/touch/TextField.h"

COMPONENT(BackHandler, Component)

void BackHandler::RegisterListener(Handle<BackListener> listener) {
    if (listeners.has(listener)) return;
    int at = listeners.size();
    while (at && listeners[at - 1]->coversAll && !listener->coversAll) --at;
    listeners.insert(at, listener);
}
void BackHandler::UnregisterListener(Handle<BackListener> listener) { listeners.remove(listener); }

bool BackHandler::IsBackKeyPressed() {
    const std::string& platform = device().platform;
    if (platform == "Android") return keyPressed("Escape");
    if (platform == "iOS") return false;
    return keyPressed("Backspace") && !TextField::isAnyFocused();
}

void BackHandler::OnUpdate() {
    if (ignoreBackButton || !listeners.size() || !IsBackKeyPressed()) return;
    listeners[listeners.size() - 1]->OnBackButton();
}
