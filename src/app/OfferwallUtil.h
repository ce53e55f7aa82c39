#pragma once

// Keeps the offerwall informed about the player.
struct OfferwallUtil {
    static void SetUserLevel(int level);
};
