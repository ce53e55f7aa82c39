#pragma once

#include <string>

#include "engine/base/Map.h"

// The states of a StateMachine, written in content. The first one is where it begins.
struct State {
    std::string name;
    int number = -1;   // given to StateMachine::onEnter
    std::string clip;  // given to StateMachine::onClip, which isn't raised if this is empty
    float seconds = 0;
    std::string then;                  // the next state after `seconds`, if no trigger comes before
    Map<std::string, std::string> on;  // the next state for each trigger
};
struct StateGraph {
    List<Ref<State>> states;
};
