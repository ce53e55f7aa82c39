#include "Packer.h"

#include <algorithm>
#include <climits>

bool Packer::Room::holds(const Room& other) const {
    return other.x >= x && other.y >= y && other.x + other.width <= x + width &&
           other.y + other.height <= y + height;
}

std::optional<Packer::Spot> Packer::place(int width, int height) {
    const Room* best = nullptr;
    int leastLeft = INT_MAX;
    for (const Room& room : free_) {
        if (width > room.width || height > room.height) continue;
        const int left = std::min(room.width - width, room.height - height);
        if (left < leastLeft) {
            best = &room;
            leastLeft = left;
        }
    }
    if (!best) return std::nullopt;

    const Room taken{best->x, best->y, width, height};
    std::vector<Room> rest;
    for (const Room& room : free_) {
        const int right = taken.x + width, bottom = taken.y + height;
        if (taken.x >= room.x + room.width || right <= room.x || taken.y >= room.y + room.height ||
            bottom <= room.y) {
            rest.push_back(room);
            continue;
        }
        if (taken.x > room.x) rest.push_back({room.x, room.y, taken.x - room.x, room.height});
        if (right < room.x + room.width)
            rest.push_back({right, room.y, room.x + room.width - right, room.height});
        if (taken.y > room.y) rest.push_back({room.x, room.y, room.width, taken.y - room.y});
        if (bottom < room.y + room.height)
            rest.push_back({room.x, bottom, room.width, room.y + room.height - bottom});
    }
    // Drops rooms that lie within others. Of equal ones, the first stays.
    free_.clear();
    for (size_t i = 0; i < rest.size(); ++i) {
        bool inside = false;
        for (size_t k = 0; k < rest.size() && !inside; ++k)
            inside = k != i && rest[k].holds(rest[i]) && !(rest[i].holds(rest[k]) && i < k);
        if (!inside) free_.push_back(rest[i]);
    }
    return Spot{taken.x, taken.y};
}
