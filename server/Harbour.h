#pragma once

#include "core/records/DockData.h"

// The dock of the player whose request lasts: what comes there by itself.
struct Harbour {
    static void open(int ships);  // has been built, on land by the sea, and has at least so many ships
    static void refresh();
    static Ref<Ship> emptyShip(int index);  // waits to be loaded, with things that the player can make
};
