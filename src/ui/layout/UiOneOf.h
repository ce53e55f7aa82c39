#pragma once

#include <string>

#include "engine/scene/Component.h"

// Shows one of its object's children and hides the others: the states of a template, such as Empty, Full and
// Locked, or what belongs to each tab.
class UiOneOf : public Component {
public:
    std::string state;  // the name of the child that shows; none while it is empty
    void Show(const std::string& name);

    void OnCreated() override { Show(state); }
};
