#pragma once

#include "engine/scene/Component.h"

// Lies on what may appear where somebody has just tapped, such as windows and panels that take another one's
// place: for its first moment, a further tap there means nothing.
class CalmStart : public Component {
public:
    float seconds = 0.5f;
    static bool Refuses(const Object& tapped, double lastTap);  // if the last tap came before it

    void OnEnabled() override;

private:
    double since = 0;
};
