#pragma once

#include "engine/scene/Component.h"

// One of the calls that a component may override. The bits are those of Type::overrides.
struct Callback {
    unsigned bit;
    const char* name;
    void (Component::*call)();
    void operator()(Component& on) const;  // unless it isn't overridden; what it throws is logged

    static const Callback Created, Enabled, Started, Update, LateUpdate, Disabled, Destroyed;
};
