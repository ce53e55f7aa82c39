#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Object.h"

struct ItemSale;
struct Recycling;

// What can be done with the things that the player has. All of it holds at once, and is reported to the
// server.
struct ThingDealings {
    // Beside the touched card.
    static void ShowDecoDetailsPanel(const Handle<Object>& card, int decoId, bool unobtained);
    static void ShowItemSalePanel(const Handle<Object>& card, int itemId);
    static void ClosePanel();

    static void Place(int decoId);  // on the farm, if there is a copy
    static void Recycle(const Recycling& recycling);
    static void Sell(const ItemSale& sale, int count, Vec2 from);  // what comes for them flies from there
};
