#pragma once

#include "engine/scene/Component.h"

class UiButton;

// A sign that something is being loaded, on a button that can't be pressed meanwhile.
class UiBtnLoadingDisplay : public Component {
public:
    Handle<UiButton> btnToDisable;
    void SetBtnDisabled(bool disabled);

    void OnEnabled() override { SetBtnDisabled(true); }
    void OnDisabled() override { SetBtnDisabled(false); }
};
