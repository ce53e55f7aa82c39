#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Pose.h"
#include "Recipe.h"

// The sets of content/animations, to paint a figure as a picture: a character in a list, in a new dress,
// asleep on a chair. The game moves the same sets.
class AnimationSets {
public:
    explicit AnimationSets(const std::filesystem::path& folder);
    Pose pose(const Recipe& asker, const Layer& figure) const;
    void checkPictures(const std::map<std::string, Recipe>& recipes) const;  // that the game will find them

private:
    const YamlNode& find(const YamlNode& asker, const std::string& name) const;
    std::vector<YamlNode> family(const YamlNode& asker, const std::string& name) const;  // the eldest first

    std::map<std::string, YamlNode> sets_;
};
