#pragma once

#include "core/records/DockData.h"

class Players;

// The dock of the player whose request lasts: what comes there by itself.
struct Harbour {
    static void open(int ships);  // has been built, on land by the sea, and has at least so many ships
    static void refresh();
    static Ref<Ship> emptyShip(int index);  // waits to be loaded, with things that the player can make
    // Whoever has filled a compartment finds a small present in the inbox.
    static void thankHelper(Players& players, const ShipItem& compartment);
};
