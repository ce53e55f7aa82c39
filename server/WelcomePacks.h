#pragma once

#include "core/records/WelcomePackageData.h"

// Packs for new players: some levels bring one, which can be bought once within a few days.
struct WelcomePacks {
    static void comeWith(int level);
    static void offer(int packageId);
    // As the answer to the new level tells of them. From then on the player knows them all.
    static Ref<WelcomePackageData> introduce();
};
