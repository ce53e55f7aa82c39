#pragma once

#include "engine/scene/Component.h"
#include "ui/buttons/ButtonType.h"

// Lets what is no button sound like one: content calls PlaySE beside whatever a tap does there.
class ButtonPlaySE : public Component {
public:
    ButtonType buttonType = ButtonType::NONE;

    void PlaySE() { PlayButtonSE(buttonType); }
};
