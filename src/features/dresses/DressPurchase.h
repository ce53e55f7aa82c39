#pragma once

// Dresses for money. The store sells one product for all of them, so the server is told first which dress
// the next payment is for.
struct DressPurchase {
    static void ReserveAndPurchaseCharaDress(int dressId);
};
