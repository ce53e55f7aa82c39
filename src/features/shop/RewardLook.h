#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

struct Deco;
struct Sprite;

// A reward as the shop shows it. Coins and jewels are pictured as a heap, chosen by `presentCode`.
struct RewardLook {
    explicit RewardLook(const PresentBoxItem& reward);
    Ref<Sprite> picture;
    std::string kind;    // "Card" for a card, "Profile icon" for an icon; mostly the same as `name`
    std::string name;    // such as "A day at the sea"
    std::string amount;  // "×12"; empty for one
    Ref<Deco> deco;      // none if it is something else
};
