#include "engine/scene/StateMachine.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/scene/StateGraph.h"

FIELDS(State, name, number, clip, seconds, then, on)
FIELDS(StateGraph, states)
COMPONENT(StateMachine, Component)
FIELDS(StateMachine, graph, speed, onEnter, onClip)

void StateMachine::trigger(const std::string& name, bool on) {
    if (on)
        triggers.add(name);
    else
        triggers.remove(name);
}
bool StateMachine::in(const std::string& state) const { return current && current->name == state; }

void StateMachine::enter(const std::string& name) {
    current = graph->states.find([&](auto& state) { return state->name == name; });
    if (!current) throw Error("there is no state " + name);
    since = 0;
    if (!current->clip.empty()) onClip.raise(current->clip);
    onEnter.raise(current->number);
}

// The state to enter now, or "" to stay. Takes back the trigger that leads there.
std::string StateMachine::next() const {
    for (auto [trigger, state] : current->on)
        if (triggers.has(trigger)) {
            triggers.remove(trigger);
            return state;
        }
    return since >= current->seconds ? current->then : "";
}

// Enters one state a frame at most, so that code that calls `in` each frame misses none.
void StateMachine::OnUpdate() {
    if (!graph) return;
    if (!current) return enter(graph->states[0]->name);
    since += frame.seconds * speed;
    std::string state = next();
    if (!state.empty()) enter(state);
}
