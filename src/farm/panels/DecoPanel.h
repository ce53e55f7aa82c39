#pragma once

#include "engine/scene/Component.h"

class DecoObject;

// A panel that belongs to a touched deco: what grows there, what can be planted. Features derive theirs and
// name them in the farm's template.
class DecoPanel : public Component {
public:
    virtual void SetUp(const Handle<DecoObject>&) {}  // also when another deco is touched while it is open
    void Close();
};
