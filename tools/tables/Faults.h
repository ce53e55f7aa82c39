#pragma once

#include <string>
#include <vector>

// A line of a content file.
struct Place {
    std::string file = {};
    int line = 0;
};

// What is wrong with the content, each fault with its place. Everything is looked at before the program gives
// up, so that a designer sees all faults of an edit at once.
class Faults {
public:
    void add(const Place& place, const std::string& what) {
        lines.push_back(place.file + ":" + std::to_string(place.line) + ": " + what);
    }
    const std::vector<std::string>& all() const { return lines; }

private:
    std::vector<std::string> lines;
};
