#pragma once

#include "engine/base/Map.h"

// What orders and ships ask for beyond what is in store or being made, including the ingredients of dishes.
class Needs {
public:
    Needs();
    int Lacking(int itemId) const { return lacking.get(itemId); }
    int Spare(int itemId) const { return std::max(spare.get(itemId), 0); }  // pieces beyond those needs

private:
    void Take(int itemId, int count);
    Map<int, int> spare, lacking;
};
