#pragma once

#include <string>

#include "engine/base/Map.h"

// The states of a StateMachine, written in content. The first one is where it begins.
struct State {
    std::string name;
    int number = -1;   // what onEnter tells
    std::string clip;  // what onClip tells, if anything
    float seconds = 0;
    std::string then;                  // the next state after `seconds`, if no trigger comes before
    Map<std::string, std::string> on;  // where each trigger leads
};
struct StateGraph {
    List<Ref<State>> states;
};
