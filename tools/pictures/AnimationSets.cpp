#include "AnimationSets.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

double eased(const std::string& easing, double t) {
    if (easing == "linear") return t;
    if (easing == "in") return t * t;
    if (easing == "out") return t * (2 - t);
    if (easing == "hold") return 0;
    return (1 - std::cos(t * std::numbers::pi)) / 2;  // near enough for a single picture
}

// The track's value at that second.
double valueAt(const YamlNode& track, double second) {
    double before = 0, from = 0;
    bool first = true;
    for (const YamlNode& key : track.items()) {
        const auto parts = key.items();
        const double at = parts[0].number(), value = parts[1].number();
        if (second < at) {
            if (first) return value;
            const std::string easing = parts.size() > 2 ? parts[2].text() : "smooth";
            return from + (value - from) * eased(easing, (second - before) / (at - before));
        }
        before = at, from = value, first = false;
    }
    return from;
}

std::string spriteAt(const YamlNode& track, double second) {
    std::string sprite;
    for (const YamlNode& key : track.items())
        if (sprite.empty() || key.items()[0].number() <= second) sprite = key.items()[1].text();
    return sprite;
}

}  // namespace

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

void AnimationSets::Parts::change(const YamlNode& parts) {
    for (const auto& [name, part] : parts.entries()) {
        if (!values.contains(name)) names.push_back(name);
        Values& known = values[name];
        for (const auto& [key, value] : part.entries()) known.insert_or_assign(key, value);
    }
}

void AnimationSets::gather(const YamlNode& asker, const std::string& set, const std::string& skin,
                           const std::string& clip, Parts& parts, std::optional<YamlNode>& moves) const {
    const auto found = sets_.find(set);
    if (found == sets_.end()) asker.fail("there is no animation set '" + set + "'");
    const YamlNode& node = found->second;
    if (const auto base = node.find("extends")) gather(*base, base->text(), "", clip, parts, moves);
    if (const auto own = node.find("parts")) parts.change(*own);
    if (const auto clips = node.find("clips"))
        if (const auto own = clips->find(clip)) moves = own;
    // Skins change the finished figure: from the set that first had them to this one.
    if (skin.empty()) return;
    std::vector<YamlNode> wanted;
    for (std::string name = set; !name.empty();) {
        const YamlNode& one = sets_.at(name);
        if (const auto skins = one.find("skins"))
            if (const auto own = skins->find(skin)) wanted.push_back(*own);
        name = one.text("extends", "");
    }
    if (wanted.empty()) asker.fail("'" + set + "' has no skin '" + skin + "'");
    for (auto one = wanted.rbegin(); one != wanted.rend(); ++one) parts.change(*one);
}

std::vector<AnimationSets::Part> AnimationSets::pose(const YamlNode& asker, const std::string& set,
                                                     const std::string& skin, const std::string& clip,
                                                     double second) const {
    Parts parts;
    std::optional<YamlNode> moves;
    gather(asker, set, skin, clip, parts, moves);
    if (!clip.empty() && !moves) asker.fail("'" + set + "' has no clip '" + clip + "'");

    struct Placed {
        Part part;
        double order;
    };
    std::map<std::string, Placed> done;
    const auto place = [&](const auto& self, const std::string& name) -> const Placed& {
        if (const auto known = done.find(name); known != done.end()) return known->second;
        if (!parts.values.contains(name)) asker.fail("'" + set + "' has no part '" + name + "'");
        const Values& values = parts.values.at(name);
        const std::optional<YamlNode> tracks = moves ? moves->find(name) : std::nullopt;
        const auto own = [&](const char* key, double otherwise) {
            const auto value = values.find(key);
            return value == values.end() ? otherwise : value->second.number();
        };
        const auto pair = [&](const char* key, double otherwise) -> std::vector<double> {
            const auto value = values.find(key);
            if (value == values.end()) return {otherwise, otherwise};
            if (value->second.isText()) return {value->second.number(), value->second.number()};
            return value->second.numbers(2);
        };
        const auto moved = [&](const char* key, double rest) {
            const auto track = tracks ? tracks->find(key) : std::nullopt;
            return track ? valueAt(*track, second) : rest;
        };

        Placed result{.order = own("order", 0)};
        const auto at = pair("at", 0), scale = pair("scale", 1);
        const double all = moved("scale", 1);
        cairo_matrix_t matrix;
        cairo_matrix_init_identity(&matrix);
        cairo_matrix_translate(&matrix, at[0] + moved("x", 0), -at[1] - moved("y", 0));
        cairo_matrix_rotate(&matrix, -(own("turn", 0) + moved("turn", 0)) * std::numbers::pi / 180);
        cairo_matrix_scale(&matrix, scale[0] * all * moved("scaleX", 1), scale[1] * all * moved("scaleY", 1));
        result.part.alpha = own("alpha", 1) * moved("alpha", 1);
        if (const auto parent = values.find("parent"); parent != values.end()) {
            const Placed& above = self(self, parent->second.text());
            cairo_matrix_multiply(&matrix, &matrix, &above.part.place);
            result.part.alpha *= above.part.alpha;
        }
        result.part.place = matrix;
        if (const auto sprite = values.find("sprite"); sprite != values.end())
            result.part.sprite = sprite->second.text();
        if (const auto track = tracks ? tracks->find("sprite") : std::nullopt)
            result.part.sprite = spriteAt(*track, second);
        if (result.part.sprite == "none") result.part.sprite.clear();
        return done.emplace(name, result).first->second;
    };

    std::vector<Placed> all;
    for (const std::string& name : parts.names) all.push_back(place(place, name));
    std::stable_sort(all.begin(), all.end(),
                     [](const Placed& a, const Placed& b) { return a.order < b.order; });
    std::vector<Part> drawn;
    for (const Placed& one : all)
        if (!one.part.sprite.empty() && one.part.alpha > 0) drawn.push_back(one.part);
    return drawn;
}
