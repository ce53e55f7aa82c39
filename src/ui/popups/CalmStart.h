#pragma once

#include "engine/scene/Component.h"

// Lies on what may appear where somebody has just tapped, such as windows and panels that take another one's
// place: for its first moment, a further tap there means nothing.
class CalmStart : public Component {
public:
    bool isWeighty = false;  // it pays or decides: whoever taps on and on without a look waits longer
    bool Refuses(double lastClick, bool isInARow) const;  // if that came before it

    void OnEnabled() override;

private:
    double since = 0;
};
