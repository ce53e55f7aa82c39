#pragma once

#include "core/records/PresentBoxItem.h"

struct UpdatedStatus;

// What the server gives away: the contents of boxes and the decos that quests promise. The odds are those
// that the game tells its players.
struct Rewards {
    static List<Ref<PresentBoxItem>> drawBox(int boxId);  // of the box table, for the player's level
    static int drawDeco(int rarityPromise);               // at least so rare; below 2 nothing is promised
    static void give(const List<Ref<PresentBoxItem>>& items, bool countsForQuests);
};
