#pragma once

#include "engine/scene/Component.h"
#include "ui/buttons/ButtonType.h"

// Plays a button's sound for an object that isn't a button: its template names PlaySE among the actions of a
// tap.
class ButtonPlaySE : public Component {
public:
    ButtonType buttonType = ButtonType::NONE;

    void PlaySE() { PlayButtonSE(buttonType); }
};
