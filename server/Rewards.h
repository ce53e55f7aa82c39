#pragma once

#include "core/records/PresentBoxItem.h"

// What the server gives away: the contents of boxes and the decos that quests promise. The odds are those
// that the game tells its players.
struct Rewards {
    static List<Ref<PresentBoxItem>> drawBox(int boxId);  // of the box table, for the player's level
    static int drawDeco(int rarityPromise);               // at least so rare; below 2 nothing is promised
    static List<Ref<PresentBoxItem>> openBox(
        int boxId);  // draws it, gives the player all of it, and counts it
};
