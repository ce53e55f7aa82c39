#pragma once

#include "engine/base/List.h"

// The player's album cards.
struct CardEntity {
    List<int> newCards;  // not looked at yet
    List<int> ownCards;
};

// The player's profile icons.
struct IconListEntity {
    List<int> ownIcons;
    List<int> newIcons;  // not looked at yet
};
