#pragma once

#include "engine/scene/Component.h"

class Text;

// How many jewels the player has, and which of them were bought.
class UiJewelDetailPopup : public Component {
public:
    Handle<Text> total, paid, free;
    void OnCreated() override;
};
