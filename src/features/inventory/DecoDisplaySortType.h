#pragma once

#include <string>

struct Deco;

// One of the eight ways to sort the deco list. Decos that the player never had and whose level isn't reached
// always come last, by that level.
struct DecoDisplaySortType {
    enum class Key { Normal, Size, Rarity, RecyclePoint } key = Key::Normal;
    bool isDescending = false;
    bool operator==(const DecoDisplaySortType&) const = default;

    bool ComesBefore(const Deco& first, const Deco& second) const;
    std::string GetSimpleSortNameText() const;
    std::string GetDirectionText() const;
};
