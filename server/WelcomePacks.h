#pragma once

#include "core/records/WelcomePackageData.h"

// Packs for new players: some levels bring one, which can be bought once within a few days.
struct WelcomePacks {
    static void offerForLevel(int level);
    static void offer(int packageId);
    // All packs of the player, for the answer to a new level. Marks them as announced.
    static Ref<WelcomePackageData> announceAll();
};
