#pragma once

#include "engine/touch/Touchable.h"

// Tells its listeners of touches, unless the player uses several fingers.
class CustomEventTrigger : public Touchable {
public:
    bool isMultiTapEnabled = false;  // tells of touches with several fingers, too
    void OnTouch(Kind kind, Pointer& pointer) override;
};
