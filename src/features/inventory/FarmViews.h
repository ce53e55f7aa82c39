#pragma once

struct FarmBackground;

// The landscapes around the farm, each chosen by the item that stands for it. After a change, the game goes
// back to its title.
struct FarmViews {
    static bool IsCurrent(const FarmBackground& view);
    // Whether choosing it plays a story that the player hasn't seen.
    static bool IsUntold(const FarmBackground& view);
    static void Change(const FarmBackground& view);  // to the default view if `view` is the current one
};
