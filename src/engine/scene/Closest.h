#pragma once

#include <string>

// Finds the known name that is most like a mistyped one, for error messages.
class Closest {
public:
    explicit Closest(const std::string& to) : wanted(to), distance(to.size() / 2 + 1) {}
    void consider(const std::string& name);
    std::string hint() const { return found.empty() ? "" : "; did you mean " + found + "?"; }

private:
    std::string wanted, found;
    std::size_t distance;
};
