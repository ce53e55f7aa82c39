#pragma once

#include "engine/scene/Component.h"

class Text;

// How rare a decoration from a box is. Each row opens the list of all there is of its kind.
class RarityOdds : public Component {
public:
    List<Handle<Text>> odds;  // from normal to the rarest

    void Init(int rarityPromise);  // below 2: none
    void ShowRarityDecosPopup(int rarity);
};
