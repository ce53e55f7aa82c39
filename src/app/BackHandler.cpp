#include "app/BackHandler.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/system/Device.h"
#include "engine/touch/TextField.h"

COMPONENT(BackHandler, Component)

static constexpr double DOUBLE_PRESS_SECONDS = 0.4;

void BackHandler::RegisterListener(Handle<BackListener> listener) {
    if (listeners.has(listener)) return;
    int at = listeners.size();
    while (at && listeners[at - 1]->coversAll && !listener->coversAll) --at;
    listeners.insert(at, listener);
}
void BackHandler::UnregisterListener(Handle<BackListener> listener) {
    // What has a listener with `disable`, such as the BlockLayer, can't have been closed by the key.
    if (listeners.remove(listener) && !listener->disable) IgnoreSecondPress();
}
void BackHandler::IgnoreSecondPress() { lastLeft = frame.realTime; }

bool BackHandler::IsBackKeyPressed() {
    const std::string& platform = device().platform;
    if (platform == "iOS" || TextField::isAnyFocused()) return false;
    if (platform == "Android") return keyPressed("Escape") || keyPressed("AC Back");
    return keyPressed("Backspace");
}

void BackHandler::OnUpdate() {
    if (ignoreBackButton || !listeners.size() || !IsBackKeyPressed()) return;
    Handle<BackListener> listener = listeners[listeners.size() - 1];
    if (listener->isPage && frame.realTime - lastLeft <= DOUBLE_PRESS_SECONDS) return IgnoreSecondPress();
    listener->OnBackButton();
}
