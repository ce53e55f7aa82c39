#pragma once

#include "core/userdata/Amount.h"
#include "engine/base/Map.h"

// How many of each thing the page shows. What flies to the page isn't counted before it arrives, so a count
// may be lower than what the player has, and is never raised above that.
class ShownCounts {
public:
    explicit ShownCounts(const Map<int, int>& held) {
        for (auto [id, count] : held) shown.set(id, count);
    }
    int Get(int id) const { return shown.get(id); }
    int Add(int id, int amount, int held) { return shown.set(id, addedUpTo(held, Get(id), amount)); }

private:
    Map<int, int> shown;
};
