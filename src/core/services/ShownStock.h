#pragma once

#include "engine/base/Service.h"

// The counts of things that the item page shows, which lag behind for as long as icons fly to it.
struct ShownStock {
    virtual ~ShownStock() = default;
    virtual int Item(int itemId) const;
    virtual int Deco(int decoId) const;
};
