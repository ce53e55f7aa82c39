#pragma once

#include "engine/scene/Component.h"

class Text;

// All decorations of a rarity that boxes hold for the player now.
class UiPresentBoxRarityDecosPopup : public Component {
public:
    Handle<Text> description, list;
    void Init(int rarity);
};
