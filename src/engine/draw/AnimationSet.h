#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"

struct Sprite;

// What content/animations says of one thing that moves: its parts, its skins and its clips. Players only read
// it, and add the skins that are worn together.
struct AnimationSet {
    struct Part {
        int parent = -1;
        Ref<Sprite> sprite;
        Vec2 at, pivot{0.5f, 0.5f}, scale{1, 1};
        float turn = 0;
        Color color;
        bool light = false;
        int order = 0;
        bool operator==(const Part&) const = default;
    };
    // Parts without those that a skin doesn't have: these have no sprite. All skins number them alike.
    struct Skin {
        std::vector<Part> parts;
        std::vector<int> parentsFirst, backToFront;
    };

    enum class Easing { Smooth, Linear, In, Out, Over, Bounce, Hold };
    enum class Value { X, Y, Turn, Scale, ScaleX, ScaleY, Alpha, Colour, Sprite };
    struct Key {
        float at = 0;
        Easing easing = Easing::Smooth;  // of the way here
        float number = 0;
        Color color;
        Ref<Sprite> sprite;
    };
    struct Track {
        int part = 0;
        Value value = Value::X;
        float after = 0;  // it runs that much later
        std::vector<Key> keys;
    };
    struct Clip {
        float seconds = 0;
        bool loop = false;
        std::vector<Track> tracks;
    };

    std::map<std::string, Skin> skins;  // the one without a name is the set as it is
    std::map<std::string, Clip> clips;
    std::string missing;  // a line for each picture that there isn't: it shows all the same
};

void openAnimations(const std::string& folder);             // with what is below it
Ref<AnimationSet> findAnimations(const std::string& name);  // null if there is none; Error if it is wrong
std::string checkAnimations();                              // reads them all; a line for each mistake
