#pragma once

#include "engine/scene/Component.h"

class Text;

// Says how many areas the player's level still allows, and tells more when it is clicked.
class ExpansionCountButton : public Component {
public:
    Handle<Text> label;
    void Open();
    void OnStarted() override;
};
