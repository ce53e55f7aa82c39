#pragma once

// The order and the filter of the lanes of players. The player chooses them, and may keep the order for
// later.
struct SocialSort {
    int type = 1;  // 1 newest follow first, 2 oldest follow first, 3 and 4 by last login, 5 and 6 by level
    bool isOnlyDockHelpUser = false;  // only players whose ships ask for help
    bool operator==(const SocialSort&) const = default;

    static SocialSort Current();
    static inline int noSaveSortType = 1;  // used while the player doesn't keep the order
    static inline bool isOnlyDockHelpUserNow = false;
};
