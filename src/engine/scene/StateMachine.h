#pragma once

#include "engine/base/Event.h"
#include "engine/base/Set.h"
#include "engine/scene/Component.h"

struct State;
struct StateGraph;

// A state machine, for example of a truck that waits, drives or has arrived. A trigger stays set until a
// state reacts to it, however many states come before.
class StateMachine : public Component {
public:
    Ref<StateGraph> graph;
    float speed = 1;
    Event<int> onEnter;         // with the state's number; also raised for the first state
    Event<std::string> onClip;  // with the state's animation clip, if it has one

    void trigger(const std::string& name, bool on = true);
    bool in(const std::string& state) const;

    void OnUpdate() override;

private:
    void enter(const std::string& state);
    std::string next() const;

    Ref<State> current;
    float since = 0;  // seconds in the current state, times `speed`
    Set<std::string> triggers;
};
