#include "engine/base/Handle.h"

#include <vector>

static constexpr std::uint32_t slotCount = 1 << 20;
AnyHandle::Slot* AnyHandle::slots = [] {
    static Slot all[slotCount];  // only the pages in use take memory
    return all;
}();
static std::vector<std::uint32_t> freeSlots;
static std::uint32_t nextSlot = 1;  // slot 0 is that of empty handles

static std::uint32_t takeSlot() {
    if (freeSlots.empty()) {
        if (nextSlot == slotCount) throw Error("more than a million objects and components at a time");
        return nextSlot++;
    }
    std::uint32_t slot = freeSlots.back();
    freeSlots.pop_back();
    return slot;
}

Living::Living(bool isComponent) : ownSlot(takeSlot()), component(isComponent) {
    AnyHandle::slots[ownSlot].living = this;
}
Living::~Living() {
    if (AnyHandle::slots[ownSlot].living == this) endHandles();
    freeSlots.push_back(ownSlot);
}
void Living::endHandles() {
    AnyHandle::slots[ownSlot].living = nullptr;
    ++AnyHandle::slots[ownSlot].generation;
}
