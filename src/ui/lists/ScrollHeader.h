#pragma once

#include "engine/scene/Component.h"

// The header above a scroll view with a ScrollViewExtender: moves up as the view gets higher.
class ScrollHeader : public Component {
public:
    void SetOffset(float offset);
    void OnStarted() override;

private:
    float origPosY = 0;
    bool started = false;
};
