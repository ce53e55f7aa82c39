#include "engine/draw/AnimationPose.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/draw/Sprite.h"

using Set = AnimationSet;

static float bounced(float t) {  // a fall, then three bounces, each half as long as the one before
    constexpr struct {
        float until, lowest, height;
    } falls[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    t *= 2.75f;
    for (const auto& fall : falls)
        if (t < fall.until) return (t - fall.lowest) * (t - fall.lowest) + fall.height;
    return 1;
}
static float eased(Set::Easing easing, float t) {
    switch (easing) {
        case Set::Easing::Smooth: return (1 - std::cos(t * std::numbers::pi_v<float>)) / 2;
        case Set::Easing::Linear: return t;
        case Set::Easing::In: return t * t;
        case Set::Easing::Out: return t * (2 - t);
        case Set::Easing::Over: {
            constexpr float beyond = 1.70158f;  // overshoots by a tenth
            float back = t - 1;
            return 1 + back * back * ((beyond + 1) * back + beyond);
        }
        case Set::Easing::Bounce: return bounced(t);
        case Set::Easing::Hold: return t < 1 ? 0 : 1;
    }
    return t;
}

namespace {
struct Moving {  // a part at one moment, relative to its parent
    Vec2 at, scale;
    float turn;
    Color color;
    const Ref<Sprite>* sprite;
};
}  // namespace

// Applies a track's value, interpolated between two keys. The first key's value also holds
// before it, the last one's after it.
static void apply(const Set::Track& track, float seconds, Moving& to) {
    std::size_t next = 0;
    while (next < track.keys.size() && track.keys[next].at <= seconds) ++next;
    const Set::Key& from = track.keys[next ? next - 1 : 0];
    const Set::Key& key = track.keys[std::min(next, track.keys.size() - 1)];
    float part = key.at > from.at ? eased(key.easing, (seconds - from.at) / (key.at - from.at)) : 1;
    auto mixed = [part](float a, float b) { return a + (b - a) * part; };
    float number = mixed(from.number, key.number);
    switch (track.value) {
        case Set::Value::X: to.at.x += number; break;
        case Set::Value::Y: to.at.y += number; break;
        case Set::Value::Turn: to.turn += number; break;
        case Set::Value::Scale: to.scale = to.scale * number; break;
        case Set::Value::ScaleX: to.scale.x *= number; break;
        case Set::Value::ScaleY: to.scale.y *= number; break;
        case Set::Value::Alpha: to.color.a *= number; break;
        case Set::Value::Colour:
            to.color = {mixed(from.color.r, key.color.r), mixed(from.color.g, key.color.g),
                        mixed(from.color.b, key.color.b), to.color.a};
            break;
        case Set::Value::Sprite: to.sprite = &from.sprite; break;
    }
}

// Puts each part, relative to its parent, where the clip has it at this time.
static void move(std::vector<Moving>& parts, const Set::Skin& skin, const Set::Clip* clip, float seconds,
                 bool loops) {
    parts.clear();
    for (const Set::Part& part : skin.parts)
        parts.push_back({part.at, part.scale, part.turn, part.color, &part.sprite});
    if (clip)
        for (const Set::Track& track : clip->tracks) {
            float at = seconds - track.after;
            if (loops && at < 0) at += std::ceil(-at / clip->seconds) * clip->seconds;
            apply(track, at, parts[std::size_t(track.part)]);
        }
}

// Applies the transform and the alpha of each part to the parts that have it as their parent.
static void carry(std::vector<Moving>& parts, const Set::Skin& skin, std::vector<Affine>& places) {
    places.resize(skin.parts.size());
    for (int i : skin.parentsFirst) {
        Moving& part = parts[std::size_t(i)];
        Affine own = part.turn == 0 ? Affine() : turnedBy(part.turn);
        own = {own.right * part.scale.x, own.up * part.scale.y, part.at};
        int parent = skin.parts[std::size_t(i)].parent;
        places[std::size_t(i)] = parent < 0 ? own : places[std::size_t(parent)] * own;
        if (parent >= 0) part.color.a *= parts[std::size_t(parent)].color.a;
    }
}

void AnimationPose::set(const Set::Skin& skin, const Set::Clip* clip, float seconds, bool loops) {
    static std::vector<Moving> parts;  // static to reuse its memory: each frame poses many animations
    static std::vector<Affine> places;
    move(parts, skin, clip, seconds, loops);
    carry(parts, skin, places);
    pictures.clear();
    Vec2 min, max;
    for (int i : skin.backToFront) {
        const Moving& part = parts[std::size_t(i)];
        const Ref<Sprite>& sprite = *part.sprite;
        if (!sprite || part.color.a <= 0) continue;
        const Set::Part& rest = skin.parts[std::size_t(i)];
        Affine place = places[std::size_t(i)] * Affine{{1, 0}, {0, 1}, rest.pivot * sprite->size * -1};
        Rect around = place.around({{}, sprite->size});
        if (pictures.empty()) {
            min = around.min;
            max = around.max();
        }
        min = {std::min(min.x, around.min.x), std::min(min.y, around.min.y)};
        max = {std::max(max.x, around.max().x), std::max(max.y, around.max().y)};
        pictures.push_back({sprite, place, part.color, rest.light});
    }
    bounds = {min, max - min};
}
