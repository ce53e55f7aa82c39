#pragma once

#include "engine/scene/Component.h"

class SecretField;
class Text;

// Tells how often a flower can still be cared for today, and when its next day begins.
class SecretFieldActionReloadHelpPopup : public Component {
public:
    Handle<Text> message;
    void Init(const SecretField& field);
};
