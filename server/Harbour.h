#pragma once

#include "core/records/DockData.h"

class Players;

// The dock of the player whose state GameData::INSTANCE is: its ships, and the goods for which they ask.
struct Harbour {
    static void open(int ships);  // builds the dock, with land up to the sea and at least so many ships
    static void refresh();        // replaces crates that nobody can fill any more
    static Ref<Ship> emptyShip(int index);  // a new ship that asks for goods the player can make
    // Puts a small present into the inbox of the friend who has filled the compartment.
    static void thankHelper(Players& players, const ShipItem& compartment);
};
