#pragma once

// By what the lanes of players go. The player chooses it, and may keep the order for later.
struct SocialSort {
    int type = 1;  // 1 newest first, 2 oldest first, 3 and 4 by last login, 5 and 6 by level
    bool isOnlyDockHelpUser = false;  // only those whose ships ask for something
    bool operator==(const SocialSort&) const = default;

    static SocialSort Current();
    static inline int noSaveSortType = 1;  // counts while the order isn't kept
    static inline bool isOnlyDockHelpUserNow = false;
};
