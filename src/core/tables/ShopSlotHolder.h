#pragma once

#include "core/tables/BaseHolder.h"

// A place in the daily shop and the player level that opens it.
struct ShopSlot {
    int id = 0;
    int unlock_lv = 0;
    bool deco_max_lv = false;  // nothing reads it
};

class ShopSlotHolder : public BaseHolder<ShopSlotHolder, ShopSlot> {
public:
    struct Slots {
        int count, nextUnlockLevel;  // level 0: all are open
    };
    Slots FindNumSlots(int playerLevel) const;
    int FindMaxUnlockLevel() const;

private:
    void AfterLoadProcess() override;
};
