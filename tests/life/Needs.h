#pragma once

#include "engine/base/Map.h"

// What the orders and the ship ask for beyond what is in store or being made, with what dishes are made from.
class Needs {
public:
    Needs();
    int Lacking(int itemId) const { return lacking.get(itemId); }
    int Spare(int itemId) const { return std::max(spare.get(itemId), 0); }  // pieces beyond those needs

private:
    void Take(int itemId, int count);
    Map<int, int> spare, lacking;
};
