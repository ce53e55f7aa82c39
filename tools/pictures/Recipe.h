#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "YamlNode.h"

// One layer of a picture: an icon of the icon set, an SVG drawing, another picture of ours, or an animated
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
    // In logical pixels; one is enough. Of a figure in a standing picture, `width` is the size in percent.
    std::optional<double> width, height;
    std::vector<Vec> places{{}};  // one or more, from the origin of the picture, y up
    double turn = 0, alpha = 1, shadow = 0;
    double hue = 0, saturation = 1, light = 1;
    std::string tint;
    bool flip = false;
    std::vector<double> crop;   // left, bottom, right, top: the fractions that are cut off
    int columns = 1, rows = 1;  // repeated along the two directions of the farm's grid
    double apart = 1;           // cells from one copy to the next
};

// How a picture is made. The origin of a standing picture is the point where the thing stands on the farm,
// in the middle of the canvas, so that the game simply centres the picture there. The origin of any other is
// the middle of its size.
struct Recipe {
    std::string name, page, bundle;  // without a page, only other pictures can use it
    bool stands = false;
    double density = 1;  // pixels for each logical pixel
    std::optional<double> width, height;
    std::vector<double> borders;  // left, right, top, bottom: the parts that don't stretch
    std::vector<Layer> layers;
    std::string mist;  // a colour that makes the whole picture paler
    YamlNode where;    // in its file, for errors that name the line

    static Recipe read(const std::string& name, const YamlNode& node, const YamlNode& list);
};
