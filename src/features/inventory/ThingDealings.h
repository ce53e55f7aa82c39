#pragma once

#include "engine/scene/Object.h"

// What can be done with a touched thing.
struct ThingDealings {
    static void ShowDecoDetailsPanel(const Handle<Object>& card, int decoId, bool unobtained);
    static void ShowItemSalePanel(const Handle<Object>& card, int itemId);
};
