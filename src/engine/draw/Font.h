#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/List.h"
#include "engine/base/Vec2.h"

// A style of letters; content/assets/fonts.yaml has them all. Lengths are relative to the font size.
struct Font {
    List<std::string> files;  // in the fonts' folder; a letter comes from the first that has it
    Ref<Font> bold;           // what <b> changes to; null: nothing
    Ref<Font> zh_tw;          // stands in for it while the texts are in Traditional Chinese
    float outline = 0;
    Color outlineColor;
    Vec2 shadow;  // how far it is moved; (0, 0): none
    Color shadowColor;
    bool inked = false;  // these two take the ink of the picture below: dark green on a green button
};
