#pragma once

#include "engine/scene/Component.h"

class Text;

// Explains how many points a round of the picnic earns.
class UiPointHelpPopup : public Component {
public:
    Handle<Text> topText, underText;

    void OnStarted() override;
};
