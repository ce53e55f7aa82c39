#pragma once

#include "engine/scene/Component.h"

// The buttons over the farm, for the farm itself: it hides them while they would be in the way. The page that
// has them derives its own, and decides what belongs to which group and what stays hidden for other reasons.
class FarmButtons : public Component {
public:
    virtual void SetButtonAreaHide(bool /*hide*/) {}  // while the player moves decos or looks at a profile
    virtual void SetTutorialButtonsHide(bool /*hide*/) {}  // what a new player isn't shown yet
    virtual void SetLowerButtonsHide(bool /*hide*/) {}     // while a panel lies over them
};
