#pragma once

#include <string>

// What the shop sells for some days: packs for money, and offers for coins and jewels. They are the same for
// all players, and come around every four weeks.
struct Sales {
    static bool haveChanged();  // since the player's lists were made
    // Updates the player's lists. `address` is that of this server, which has the packs' pictures. What was
    // paid for in the platform's store is in the list even if its sale is over.
    static void refresh(const std::string& address, const std::string& productPaidFor = "");
};
