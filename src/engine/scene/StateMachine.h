#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class StateMachine
    : public Component {  // states with followers, and triggers that wait until a state takes them
public:
    Ref<struct StateGraph> graph;
    float speed = 1;
    void trigger(const std::string& name, bool on = true);
    bool in(const std::string& state) const;
    Event<int> onEnter;  // with the number that the state carries
};
