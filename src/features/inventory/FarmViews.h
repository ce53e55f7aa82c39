#pragma once

struct FarmBackground;

// The landscapes around the farm, each chosen by the item that stands for it. The game begins anew after a
// change.
struct FarmViews {
    static bool IsCurrent(const FarmBackground& view);
    static bool IsUntold(const FarmBackground& view);  // the friends will have something to say about it
    static void Change(const FarmBackground& view);    // back to the usual one if it is the current one
};
