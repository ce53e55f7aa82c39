#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Pose.h"
#include "Recipe.h"

// The animation sets of content/animations. The game moves them; the picture tool paints single moments of
// them, such as a character in a list, in a new dress, or asleep on a chair.
class AnimationSets {
public:
    explicit AnimationSets(const std::filesystem::path& folder);
    Pose pose(const Recipe& asker, const Layer& figure) const;
    // Every sprite in a set must be a picture of the game.
    void checkPictures(const std::map<std::string, Recipe>& recipes) const;

private:
    const YamlNode& find(const YamlNode& asker, const std::string& name) const;
    // The set, after those that it extends.
    std::vector<YamlNode> family(const YamlNode& asker, const std::string& name) const;

    std::map<std::string, YamlNode> sets_;
};
