#pragma once

// A cell of the farm. x grows towards the lower right of the screen, y towards the lower left.
struct Cell {
    int x = 0, y = 0;
    bool operator==(const Cell&) const = default;
    Cell operator+(Cell o) const { return {x + o.x, y + o.y}; }
    Cell operator-(Cell o) const { return {x - o.x, y - o.y}; }
};
