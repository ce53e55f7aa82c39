#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "YamlNode.h"

// One thing laid into a picture: an icon of the set, a drawing, another picture of ours, or an animated
// figure.
struct Layer {
    struct Vec {
        double x = 0, y = 0;
    };
    enum class Kind { Icon, Drawing, Picture, Figure } kind = Kind::Icon;
    std::string source;
    std::string skin, clip;  // of a figure
    double second = 0;
    std::map<std::string, std::string> values;  // of a drawing: what its $names stand for
    std::optional<double> width, height;        // logical; the other side follows
    std::vector<Vec> places{{}};                // one or more, from the origin of the picture, y up
    double turn = 0, alpha = 1, shadow = 0;
    double hue = 0, saturation = 1, light = 1;
    std::string tint;
    bool flip = false;
    std::vector<double> crop;   // left, bottom, right, top: what is cut off, as parts of the whole
    int columns = 1, rows = 1;  // repeated along the two directions of the farm's grid
    double apart = 1;           // that many cells from one to the next
};

// How a picture is made. A standing one has its origin where it stands, in the middle of its canvas, so that
// it is simply drawn around the place of the thing on the farm; any other has its origin in the middle of its
// size.
struct Recipe {
    std::string name, page, bundle;  // one without a page is only there for others to use
    bool stands = false;
    double density = 1;  // pixels for each logical pixel
    std::optional<double> width, height;
    std::vector<double> borders;  // left, right, top, bottom: what doesn't stretch
    std::vector<Layer> layers;
    std::string mist;  // a colour that lies over all of them
    YamlNode where;

    static Recipe read(const std::string& name, const YamlNode& node, const YamlNode& list);
};
