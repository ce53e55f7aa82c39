#pragma once

#include "engine/scene/Component.h"

class Text;

// The odds of each rarity for a decoration from a present box. A touched row lists the decorations of its
// rarity that the player can get now.
class RarityOdds : public Component {
public:
    List<Handle<Text>> odds;  // from normal to the rarest

    void Init(int rarityPromise);  // below 2: no rarity is promised
    void ShowRarityDecosPopup(int rarity);
};
