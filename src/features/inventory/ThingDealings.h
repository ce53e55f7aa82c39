#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Object.h"

struct ItemSale;
struct Recycling;

// What players do with their decos and items. Recycling and selling change the local state at once and are
// then sent to the server.
struct ThingDealings {
    // Panels open beside the touched card.
    static void ShowDecoDetailsPanel(const Handle<Object>& card, int decoId, bool unobtained);
    static void ShowItemSalePanel(const Handle<Object>& card, int itemId);
    static void ClosePanel();

    static void Place(int decoId);  // takes a copy from the stock to the farm, where the player places it
    static void Recycle(const Recycling& recycling);
    // `from`: where the coins and the like start to fly.
    static void Sell(const ItemSale& sale, int count, Vec2 from);
};
