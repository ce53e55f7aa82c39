#include "core/tables/ShopSlotHolder.h"

#include <algorithm>

#include "engine/base/Fields.h"

FIELDS(ShopSlot, id, unlock_lv, deco_max_lv)
FIELDS(ShopSlotHolder, rows)

ShopSlotHolder::Slots ShopSlotHolder::FindNumSlots(int playerLevel) const {
    Slots slots{0, 0};
    for (const Ref<ShopSlot>& slot : rows) {
        if (slot->unlock_lv > playerLevel) return {slots.count, slot->unlock_lv};
        slots.count = slot->id;  // the ids count the places from 1
    }
    return slots;
}

int ShopSlotHolder::FindMaxUnlockLevel() const {
    int level = 0;
    for (const Ref<ShopSlot>& slot : rows) level = std::max(level, slot->unlock_lv);
    return level;
}

void ShopSlotHolder::AfterLoadProcess() {
    SortRows(&ShopSlot::id);
    IndexById();
}
