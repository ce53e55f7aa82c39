#include "AnimationSets.h"

#include <algorithm>
#include <sstream>

namespace {

void checkPicture(const YamlNode& name, const std::map<std::string, Recipe>& recipes) {
    const auto recipe = recipes.find(name.text());
    if (name.text() != "none" && (recipe == recipes.end() || recipe->second.page.empty()))
        name.fail("the game has no picture '" + name.text() + "'");
}

// Checks each `sprite` in a set, at any depth: a picture's name, or a track of names.
void checkBelow(const YamlNode& node, const std::map<std::string, Recipe>& recipes) {
    if (!node.isMap()) return;
    for (const auto& [key, value] : node.entries()) {
        if (key != "sprite") {
            checkBelow(value, recipes);
        } else if (value.isText()) {
            checkPicture(value, recipes);
        } else {
            for (const YamlNode& moment : value.items()) checkPicture(moment.items().at(1), recipes);
        }
    }
}

}  // namespace

void AnimationSets::checkPictures(const std::map<std::string, Recipe>& recipes) const {
    for (const auto& [name, set] : sets_) checkBelow(set, recipes);
}

AnimationSets::AnimationSets(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".yaml") continue;
        const YamlNode file = YamlNode::read(entry.path());
        if (const auto several = file.find("sets"))
            for (const auto& [name, set] : several->entries()) sets_.emplace(name, set);
        else
            sets_.emplace(entry.path().stem(), file);
    }
}

const YamlNode& AnimationSets::find(const YamlNode& asker, const std::string& name) const {
    const auto found = sets_.find(name);
    if (found == sets_.end()) asker.fail("there is no animation set '" + name + "'");
    return found->second;
}

std::vector<YamlNode> AnimationSets::family(const YamlNode& asker, const std::string& name) const {
    std::vector<YamlNode> sets{find(asker, name)};
    while (const auto base = sets.back().find("extends")) sets.push_back(find(*base, base->text()));
    std::reverse(sets.begin(), sets.end());
    return sets;
}

Pose AnimationSets::pose(const Recipe& asker, const Layer& figure) const {
    Pose pose;
    const std::vector<YamlNode> sets = family(asker.where, figure.source);
    // Calls `use` for each set that has `name` among its `kind`, which is skins or clips.
    const auto each = [&](const char* kind, const std::string& name, auto use) {
        bool known = false;
        for (const YamlNode& set : sets)
            if (const auto all = set.find(kind))
                if (const auto one = all->find(name)) {
                    use(*one);
                    known = true;
                }
        if (!known) asker.where.fail("'" + figure.source + "' has no '" + name + "' in its " + kind);
    };
    for (const YamlNode& set : sets)
        if (const auto parts = set.find("parts")) pose.change(*parts);
    std::istringstream skins(figure.skin);
    for (std::string skin; skins >> skin;)
        each("skins", skin, [&](const YamlNode& parts) { pose.change(parts); });
    if (!figure.clip.empty())
        each("clips", figure.clip, [&](const YamlNode& clip) { pose.moveBy(clip, figure.second); });
    return pose;
}
