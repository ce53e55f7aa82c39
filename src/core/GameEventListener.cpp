#include "core/GameEventListener.h"

#include "engine/base/Fields.h"

COMPONENT(GameEventListener, Component)
FIELDS(GameEventListener, gameEvent, eventResponse)
COMPONENT(GameEventListenerBool, Component)
FIELDS(GameEventListenerBool, gameEvent, eventResponse)
COMPONENT(GameEventListenerIntInt, Component)
FIELDS(GameEventListenerIntInt, gameEvent, eventResponse)
COMPONENT(GameEventListenerIntIntInt, Component)
FIELDS(GameEventListenerIntIntInt, gameEvent, eventResponse)
COMPONENT(MultiGameEventListener, Component)
FIELDS(MultiGameEventListener, events, eventResponse)

void MultiGameEventListener::OnEnabled() {
    for (auto& each : events) each->RegisterListener({this, [this] { eventResponse.raise(); }});
}
void MultiGameEventListener::OnDisabled() {
    for (auto& each : events) each->UnregisterListener(this);
}
