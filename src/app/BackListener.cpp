#include "app/BackListener.h"

#include "app/BackHandler.h"
#include "engine/base/Fields.h"

COMPONENT(BackListener, Component)
FIELDS(BackListener, OnBackButtonEvent, disable, coversAll, isPage)

void BackListener::OnBackButton() {
    if (!disable) OnBackButtonEvent.raise();
}

int BackListener::GetNumListeners() const {
    return OnBackButtonEvent.bound ? OnBackButtonEvent.bound.size() : 0;
}

void BackListener::OnEnabled() {
    if (auto handler = BackHandler::Instance()) handler->RegisterListener(this);
}
void BackListener::OnDisabled() {
    if (auto handler = BackHandler::Instance()) handler->UnregisterListener(this);
}
