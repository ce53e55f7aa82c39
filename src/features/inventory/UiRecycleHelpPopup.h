#pragma once

#include "engine/scene/Component.h"

class Text;

// Explains recycling, and the bonus for several copies at once.
class UiRecycleHelpPopup : public Component {
public:
    Handle<Text> body;
    void OnCreated() override;
};
