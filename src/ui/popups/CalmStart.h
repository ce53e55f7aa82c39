#pragma once

#include "engine/scene/Component.h"

// Lies on what may appear where somebody has just tapped, such as windows and panels that take another one's
// place: for its first moment, a further tap there means nothing. Where that costs something, the moment is
// longer for whoever taps on and on without a pause, and doesn't look.
class CalmStart : public Component {
public:
    float seconds = 0.5f, inARow = 0.5f;
    static bool Refuses(const Object& tapped, double lastClick, bool isInARow);  // if that came before it

    void OnEnabled() override;

private:
    double since = 0;
};
