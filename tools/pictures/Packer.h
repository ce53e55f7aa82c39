#pragma once

#include <optional>
#include <vector>

// Finds room for rectangles on a page: each goes where it leaves the least useless space beside it.
class Packer {
public:
    struct Spot {
        int x = 0, y = 0;
    };

    Packer(int width, int height) : free_{{0, 0, width, height}} {}
    std::optional<Spot> place(int width, int height);

private:
    struct Room {
        int x, y, width, height;
        bool holds(const Room& other) const;
    };
    std::vector<Room> free_;  // as large as they can be, so they overlap
};
