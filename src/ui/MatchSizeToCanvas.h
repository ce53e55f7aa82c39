#pragma once

#include "engine/scene/Component.h"

// Covers the nearest canvas exactly, however deep its object lies below it.
class MatchSizeToCanvas : public Component {
public:
    bool ignoreMyCanvas = false;  // one on its own object doesn't count
    void OnEnabled() override;
};
