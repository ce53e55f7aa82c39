#include "Pose.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

double eased(const std::string& easing, double t) {
    if (easing == "linear") return t;
    if (easing == "in") return t * t;
    if (easing == "out") return t * (2 - t);
    if (easing == "hold") return 0;
    // The default, "smooth". Others, such as "bounce", are near enough to it for a still picture.
    return (1 - std::cos(t * std::numbers::pi)) / 2;
}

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
        before = at;
        from = value;
        first = false;
    }
    return from;
}

std::string textAt(const YamlNode& track, double second) {
    std::string text;
    for (const YamlNode& key : track.items())
        if (text.empty() || key.items()[0].number() <= second) text = key.items()[1].text();
    return text;
}

std::vector<double> pairOf(const std::map<std::string, YamlNode>& values, const char* key, double otherwise) {
    const auto value = values.find(key);
    if (value == values.end()) return {otherwise, otherwise};
    if (value->second.isText()) return {value->second.number(), value->second.number()};
    return value->second.numbers(2);
}

}  // namespace

// How the clip moves one part. With `like`, it follows another part's tracks `after` seconds later, except
// where it has its own.
struct Pose::Moves {
    std::optional<YamlNode> own, other;
    double second = 0, otherSecond = 0;

    Moves(const std::optional<YamlNode>& clip, const std::string& part, double now) : second(now) {
        if (!clip) return;
        own = clip->find(part);
        const auto like = own ? own->find("like") : std::nullopt;
        if (!like) return;
        other = (*clip)[like->text()];
        otherSecond = now - own->number("after", 0);
        if (clip->flag("loop", false) && otherSecond < 0) otherSecond += (*clip)["seconds"].number();
    }
    double value(const char* key, double rest) const {
        if (const auto track = own ? own->find(key) : std::nullopt) return valueAt(*track, second);
        if (const auto track = other ? other->find(key) : std::nullopt) return valueAt(*track, otherSecond);
        return rest;
    }
    std::string text(const char* key, std::string rest) const {
        if (const auto track = own ? own->find(key) : std::nullopt) return textAt(*track, second);
        if (const auto track = other ? other->find(key) : std::nullopt) return textAt(*track, otherSecond);
        return rest;
    }
};

void Pose::change(const YamlNode& parts) {
    for (const auto& [name, part] : parts.entries()) {
        if (!parts_.contains(name)) names_.push_back(name);
        Values& known = parts_[name];
        for (const auto& [key, value] : part.entries()) {
            if (key == "pivot") value.fail("a still picture knows no pivot");
            known.insert_or_assign(key, value);
        }
    }
}

Pose::Part Pose::place(const std::string& name) const {
    const Values& values = parts_.at(name);
    const Moves moves(clip_, name, second_);
    const auto text = [&](const char* key) {
        const auto value = values.find(key);
        return value == values.end() ? "" : value->second.text();
    };
    const auto number = [&](const char* key, double otherwise) {
        const auto value = values.find(key);
        return value == values.end() ? otherwise : value->second.number();
    };

    Part part{.sprite = moves.text("sprite", text("sprite")), .colour = moves.text("colour", text("colour"))};
    part.order = number("order", 0);
    part.light = text("blend") == "add";
    part.alpha = number("alpha", 1) * moves.value("alpha", 1);
    const auto at = pairOf(values, "at", 0), scale = pairOf(values, "scale", 1);
    const double all = moves.value("scale", 1);
    cairo_matrix_init_translate(&part.place, at[0] + moves.value("x", 0), -at[1] - moves.value("y", 0));
    cairo_matrix_rotate(&part.place, -(number("turn", 0) + moves.value("turn", 0)) * std::numbers::pi / 180);
    cairo_matrix_scale(&part.place, scale[0] * all * moves.value("scaleX", 1),
                       scale[1] * all * moves.value("scaleY", 1));
    if (const auto parent = values.find("parent"); parent != values.end()) {
        if (!parts_.contains(parent->second.text())) parent->second.fail("there is no part of this name");
        const Part above = place(parent->second.text());
        cairo_matrix_multiply(&part.place, &part.place, &above.place);
        part.alpha *= above.alpha;
    }
    return part;
}

std::vector<Pose::Part> Pose::drawn() const {
    std::vector<Part> all;
    for (const std::string& name : names_) {
        Part part = place(name);
        if (!part.sprite.empty() && part.sprite != "none" && part.alpha > 0) all.push_back(std::move(part));
    }
    std::stable_sort(all.begin(), all.end(), [](const Part& a, const Part& b) { return a.order < b.order; });
    return all;
}
