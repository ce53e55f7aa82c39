#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"

struct Sprite;

// One definition of content/animations: the parts, skins and clips of something that moves. All its
// SpriteAnimations share it; they only add the combinations of skins that they show.
struct AnimationSet {
    struct Part {
        int parent = -1;
        Ref<Sprite> sprite;
        Vec2 at, pivot{0.5f, 0.5f}, scale{1, 1};
        float turn = 0;
        Color color;
        bool light = false;  // additive blending
        int order = 0;
        bool operator==(const Part&) const = default;
    };
    // All parts, with the same numbers in each skin. One that a skin lacks has no sprite.
    struct Skin {
        std::vector<Part> parts;
        std::vector<int> parentsFirst, backToFront;
    };

    enum class Easing { Smooth, Linear, In, Out, Over, Bounce, Hold };
    enum class Value { X, Y, Turn, Scale, ScaleX, ScaleY, Alpha, Colour, Sprite };
    struct Key {
        float at = 0;
        Easing easing = Easing::Smooth;  // from the key before to this one
        float number = 0;
        Color color;
        Ref<Sprite> sprite;
    };
    struct Track {
        int part = 0;
        Value value = Value::X;
        float after = 0;  // seconds by which the track starts later
        std::vector<Key> keys;
    };
    struct Clip {
        float seconds = 0;
        bool loop = false;
        std::vector<Track> tracks;
    };

    std::map<std::string, Skin> skins;  // "" is the set without a skin
    std::map<std::string, Clip> clips;
    std::string missing;  // a line for each missing picture; the rest can be shown all the same
};

void openAnimations(const std::string& folder);             // with what is below it
Ref<AnimationSet> findAnimations(const std::string& name);  // null if there is none; Error if it is wrong
// Reads all sets. Tells each missing picture or, of a set that can't be read, only the first mistake.
std::string checkAnimations();
