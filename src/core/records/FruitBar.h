#pragma once

// The facility that the tutorial has the player build.
struct FruitBar {
    int x = 0, y = 0;
    bool flip = false;
};
