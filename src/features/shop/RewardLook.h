#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

struct Deco;
struct Sprite;

// A reward as the shop shows it. Coins and jewels are pictured as a heap, chosen by `presentCode`.
struct RewardLook {
    explicit RewardLook(const PresentBoxItem& reward);
    Ref<Sprite> picture;
    std::string kind;    // the kind of thing, such as "Card", if it also has a name of its own
    std::string name;    // "A day at the sea"; the same as `kind` if it has no name
    std::string amount;  // "×12"; empty for one
    Ref<Deco> deco;      // none if it is something else
};
