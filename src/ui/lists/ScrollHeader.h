#pragma once

#include "engine/scene/Component.h"

// The header over a scroll view that can be pulled larger; it moves along.
class ScrollHeader : public Component {
public:
    void SetOffset(float offset);
    void OnStarted() override;

private:
    float origPosY = 0;
    bool started = false;
};
