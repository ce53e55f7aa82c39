#pragma once

#include <cairo.h>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "YamlNode.h"

// An animation set at one moment: where each of its parts is, and what it shows.
class Pose {
public:
    struct Part {
        std::string sprite, colour;
        cairo_matrix_t place;  // from the part's coordinates to the figure's
        double alpha = 1, order = 0;
        bool light = false;  // its colours are added to those behind it
    };

    void change(const YamlNode& parts);  // new parts, or other values for known ones
    void moveBy(const YamlNode& clip, double second) {
        clip_ = clip;
        second_ = second;
    }
    std::vector<Part> drawn() const;  // from back to front

private:
    using Values = std::map<std::string, YamlNode>;
    struct Moves;
    Part place(const std::string& name) const;

    std::vector<std::string> names_;  // in the order of the file
    std::map<std::string, Values> parts_;
    std::optional<YamlNode> clip_;
    double second_ = 0;
};
