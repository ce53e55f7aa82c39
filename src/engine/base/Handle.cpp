#include "engine/base/Handle.h"

#include <vector>

AnyHandle::Slot* AnyHandle::slots = [] {
    auto* s = new Slot[1 << 20]();
    return s;
}();
static std::vector<std::uint32_t> freeSlots;
static std::uint32_t nextSlot = 1;
Living::Living() {
    if (freeSlots.empty())
        ownSlot = nextSlot++;
    else
        ownSlot = freeSlots.back(), freeSlots.pop_back();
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
