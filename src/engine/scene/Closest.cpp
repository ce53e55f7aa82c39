#include "engine/scene/Closest.h"

#include <algorithm>
#include <utility>
#include <vector>

// The edit distance: how many letters have to be replaced, added or removed.
static std::size_t difference(const std::string& a, const std::string& b) {
    std::vector<std::size_t> row(b.size() + 1);
    for (std::size_t j = 0; j <= b.size(); ++j) row[j] = j;
    for (std::size_t i = 1; i <= a.size(); ++i) {
        std::size_t corner = std::exchange(row[0], i);
        for (std::size_t j = 1; j <= b.size(); ++j) {
            std::size_t replaced = corner + (a[i - 1] != b[j - 1]);
            corner = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, replaced}));
        }
    }
    return row[b.size()];
}

void Closest::consider(const std::string& name) {
    std::size_t now = difference(wanted, name);
    if (now < distance) {
        distance = now;
        found = name;
    }
}
