#pragma once

#include "core/GameEvent.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// Calls what its template lists whenever its event is raised while it is enabled.
template <class Asset, class... A>
class GameEventListenerOf : public Component {
public:
    Ref<Asset> gameEvent;
    Event<A...> eventResponse;

    void OnEnabled() override {
        if (gameEvent) gameEvent->RegisterListener({this, [this](A... values) { OnEventRaised(values...); }});
    }
    void OnDisabled() override {
        if (gameEvent) gameEvent->UnregisterListener(this);
    }
    void OnEventRaised(A... values) { eventResponse.raise(values...); }
};

class GameEventListener : public GameEventListenerOf<GameEvent> {};
class GameEventListenerBool : public GameEventListenerOf<GameEventBool, bool> {};
class GameEventListenerIntInt : public GameEventListenerOf<GameEventIntInt, int, int> {};
class GameEventListenerIntIntInt : public GameEventListenerOf<GameEventIntIntInt, int, int, int> {};

// Listens to several events.
class MultiGameEventListener : public Component {
public:
    List<Ref<GameEvent>> events;
    Event<> eventResponse;

    void OnEnabled() override;
    void OnDisabled() override;
};
