#pragma once

#include <cairo.h>

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "YamlNode.h"

// The sets of content/animations, to paint a figure in a pose: a character as a picture in a list, in a new
// dress, asleep on a chair. The game moves the same sets.
class AnimationSets {
public:
    struct Part {
        std::string sprite;
        cairo_matrix_t place;  // from the part to the figure
        double alpha = 1;
    };

    explicit AnimationSets(const std::filesystem::path& folder);

    // What is drawn, from back to front, at that second of the clip; without a clip the rest pose.
    std::vector<Part> pose(const YamlNode& asker, const std::string& set, const std::string& skin,
                           const std::string& clip, double second) const;

private:
    using Values = std::map<std::string, YamlNode>;
    struct Parts {
        std::vector<std::string> names;  // as written
        std::map<std::string, Values> values;
        void change(const YamlNode& parts);
    };
    void gather(const YamlNode& asker, const std::string& set, const std::string& skin,
                const std::string& clip, Parts& parts, std::optional<YamlNode>& moves) const;

    std::map<std::string, YamlNode> sets_;
};
