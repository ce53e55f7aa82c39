#pragma once

// A deco on the farm, as far as the player's state knows it: the cell is that of its anchor.
struct PlacedDeco {
    int decoId = 0;
    int x = 0, y = 0;
};
