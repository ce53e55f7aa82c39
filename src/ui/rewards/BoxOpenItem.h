#pragma once

#include "engine/draw/Sprite.h"

// Something that comes out of a present box.
struct BoxOpenItem {
    std::string name;
    Ref<Sprite> sprite;
    int amount = 1;
    bool showAmountBelowIcon = false;      // centred, as for currencies; otherwise at the right
    bool isNew = false;                    // the first deco of its kind
    int rarity = 0;                        // see Rarity; 0 for all but decos
    Ref<Sprite> raritySprite;              // may be none
    bool showArrange = false;              // shows a meter of the copies that its next rank needs
    int arrangeNum = 0, arrangeTotal = 0;  // copies before this box, and copies needed
    bool showBgFlash = false;
};
