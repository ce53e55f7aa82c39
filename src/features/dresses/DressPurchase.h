#pragma once

// Dresses for money. The store sells one product for all of them, so the server hears first which one the
// next payment is for.
struct DressPurchase {
    static void ReserveAndPurchaseCharaDress(int dressId);
};
