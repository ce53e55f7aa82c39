#include "engine/draw/AnimationReader.h"

#include <algorithm>
#include <cstdlib>

#include "engine/draw/AnimationFiles.h"
#include "engine/draw/Sprite.h"

using Set = AnimationSet;

[[noreturn]] static void fail(const Yaml& at, const std::string& what) { AnimationFiles::fail(at, what); }

// ---- values
static float number(const Yaml& from) {
    char* end = nullptr;
    float value = std::strtof(from.text.c_str(), &end);
    if (from.kind != Yaml::Scalar || from.text.empty() || *end)
        fail(from, "'" + from.text + "' is no number");
    return value;
}
static Vec2 pair(const Yaml& from) {
    if (from.kind == Yaml::Scalar) return {number(from), number(from)};
    if (from.items.size() != 2) fail(from, "a pair like [1, 2] is needed");
    return {number(from.items[0]), number(from.items[1])};
}
static Color color(const Yaml& from) {
    char* end = nullptr;
    unsigned long value = from.text.size() == 7 ? std::strtoul(from.text.c_str() + 1, &end, 16) : 0;
    if (!end || *end || from.text[0] != '#') fail(from, "'" + from.text + "' is no colour like \"#ff8800\"");
    auto part = [&](int shift) { return float(value >> shift & 255) / 255; };
    return {part(16), part(8), part(0), 1};
}
template <class T>
struct Name {
    const char* name;
    T value;
};
template <class T, std::size_t N>
static T named(const Yaml& from, const Name<T> (&all)[N], const char* what) {
    std::string known;
    for (const Name<T>& each : all) {
        if (from.text == each.name) return each.value;
        known += (known.empty() ? "" : ", ") + std::string(each.name);
    }
    fail(from, "'" + from.text + "' is no " + what + "; there are " + known);
}
static constexpr Name<Set::Easing> easings[] = {
    {"smooth", Set::Easing::Smooth}, {"linear", Set::Easing::Linear}, {"in", Set::Easing::In},
    {"out", Set::Easing::Out},       {"over", Set::Easing::Over},     {"bounce", Set::Easing::Bounce},
    {"hold", Set::Easing::Hold}};
static constexpr Name<Set::Value> tracks[] = {
    {"x", Set::Value::X},         {"y", Set::Value::Y},           {"turn", Set::Value::Turn},
    {"scale", Set::Value::Scale}, {"scaleX", Set::Value::ScaleX}, {"scaleY", Set::Value::ScaleY},
    {"alpha", Set::Value::Alpha}, {"colour", Set::Value::Colour}, {"sprite", Set::Value::Sprite}};

template <class F>
static void eachOf(const Yaml* mapping, F f) {
    for (std::size_t i = 0; mapping && i + 1 < mapping->items.size(); i += 2)
        f(mapping->items[i], mapping->items[i + 1]);
}

// ---- parts and skins
AnimationReader::AnimationReader(const Yaml& of) : definition(of) {
    auto add = [this](const Yaml& name, const Yaml&) {
        if (std::find(names.begin(), names.end(), name.text) == names.end()) names.push_back(name.text);
    };
    eachOf(definition.find("parts"), add);
    eachOf(definition.find("skins"), [&](const Yaml&, const Yaml& skin) { eachOf(&skin, add); });
}

int AnimationReader::partNamed(const Yaml& name) const {
    auto found = std::find(names.begin(), names.end(), name.text);
    if (found == names.end()) fail(name, "there is no part " + name.text);
    return int(found - names.begin());
}

Ref<Sprite> AnimationReader::picture(const Yaml& name) const {
    if (name.text == "none") return nullptr;
    if (!findSprite(name.text))
        missing += AnimationFiles::mistake(name, "there is no picture " + name.text) + "\n";
    return sprite(name.text);
}

void AnimationReader::readPart(const Yaml& from, Set::Part& to) const {
    eachOf(&from, [&](const Yaml& key, const Yaml& value) {
        const std::string& k = key.text;
        if (k == "sprite")
            to.sprite = picture(value);
        else if (k == "parent")
            to.parent = partNamed(value);
        else if (k == "at")
            to.at = pair(value);
        else if (k == "pivot")
            to.pivot = pair(value);
        else if (k == "turn")
            to.turn = number(value);
        else if (k == "scale")
            to.scale = pair(value);
        else if (k == "alpha")
            to.color.a = number(value);
        else if (k == "colour") {
            float alpha = to.color.a;
            to.color = color(value);
            to.color.a = alpha;
        } else if (k == "blend")
            to.light = named(value, {Name<bool>{"add", true}, {"normal", false}}, "blend");
        else if (k == "order")
            to.order = int(number(value));
        else
            fail(key, "a part has no " + k);
    });
}

Set::Skin AnimationReader::skin(const Yaml* changes) const {
    Set::Skin made;
    made.parts.resize(names.size());
    auto read = [&](const Yaml& name, const Yaml& part) {
        readPart(part, made.parts[std::size_t(partNamed(name))]);
    };
    eachOf(definition.find("parts"), read);
    eachOf(changes, read);

    int count = int(made.parts.size());
    std::vector<bool> placed(made.parts.size());
    while (int(made.parentsFirst.size()) < count) {
        std::size_t before = made.parentsFirst.size();
        for (int i = 0; i < count; ++i) {
            int parent = made.parts[std::size_t(i)].parent;
            if (placed[std::size_t(i)] || (parent >= 0 && !placed[std::size_t(parent)])) continue;
            placed[std::size_t(i)] = true;
            made.parentsFirst.push_back(i);
        }
        if (made.parentsFirst.size() == before) fail(definition, "parts carry each other in a circle");
    }
    for (int i = 0; i < count; ++i) made.backToFront.push_back(i);
    std::stable_sort(made.backToFront.begin(), made.backToFront.end(), [&](int a, int b) {
        return made.parts[std::size_t(a)].order < made.parts[std::size_t(b)].order;
    });
    return made;
}

// ---- clips
Set::Track AnimationReader::track(int part, Set::Value value, const Yaml& keys) const {
    Set::Track made{part, value, 0, {}};
    for (const Yaml& from : keys.items) {
        if (from.items.size() < 2 || from.items.size() > 3)
            fail(from, "a key is [second, value] or [second, value, easing]");
        Set::Key key;
        key.at = number(from.items[0]);
        if (!made.keys.empty() && key.at < made.keys.back().at) fail(from, "this key goes back in time");
        if (value == Set::Value::Colour)
            key.color = color(from.items[1]);
        else if (value == Set::Value::Sprite)
            key.sprite = picture(from.items[1]);
        else
            key.number = number(from.items[1]);
        if (from.items.size() == 3) key.easing = named(from.items[2], easings, "easing");
        made.keys.push_back(key);
    }
    if (made.keys.empty()) fail(keys, "a track is a list of keys");
    return made;
}

// `like` copies the tracks of another part. The part's own tracks replace those for the same value.
void AnimationReader::addTracks(Set::Clip& clip, const Yaml& all, int part, const Yaml& from,
                                int depth) const {
    if (depth > int(names.size())) fail(from, "these parts are like each other in a circle");
    if (const Yaml* like = from.find("like")) {
        const Yaml* other = all.find(like->text.c_str());
        if (!other) fail(*like, "this clip has no part " + like->text);
        std::size_t first = clip.tracks.size();
        addTracks(clip, all, part, *other, depth + 1);
        const Yaml* after = from.find("after");
        for (std::size_t i = first; after && i < clip.tracks.size(); ++i)
            clip.tracks[i].after += number(*after);
    }
    eachOf(&from, [&](const Yaml& key, const Yaml& keys) {
        if (key.text == "like" || key.text == "after") return;
        Set::Track made = track(part, named(key, tracks, "track"), keys);
        std::erase_if(clip.tracks, [&](auto& t) { return t.part == part && t.value == made.value; });
        clip.tracks.push_back(std::move(made));
    });
}

Set::Clip AnimationReader::clip(const Yaml& from) const {
    Set::Clip made;
    const Yaml* seconds = from.find("seconds");
    if (!seconds || number(*seconds) <= 0) fail(from, "a clip needs seconds");
    made.seconds = number(*seconds);
    eachOf(&from, [&](const Yaml& key, const Yaml& value) {
        if (key.text == "loop")
            made.loop = named(value, {Name<bool>{"true", true}, {"false", false}}, "answer");
        else if (key.text != "seconds")
            addTracks(made, from, partNamed(key), value, 0);
    });
    return made;
}

Ref<AnimationSet> AnimationReader::read() {
    auto made = make<AnimationSet>();
    made->skins[""] = skin(nullptr);
    eachOf(definition.find("skins"),
           [&](const Yaml& name, const Yaml& changes) { made->skins[name.text] = skin(&changes); });
    eachOf(definition.find("clips"),
           [&](const Yaml& name, const Yaml& from) { made->clips[name.text] = clip(from); });
    eachOf(&definition, [](const Yaml& key, const Yaml&) {
        for (const char* known : {"extends", "parts", "skins", "clips"})
            if (key.text == known) return;
        fail(key, "an animation set has no " + key.text);
    });
    made->missing = missing;
    return made;
}
