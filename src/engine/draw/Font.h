#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/List.h"
#include "engine/base/Vec2.h"

// A style of letters; content/assets/fonts.yaml has them all. Lengths are relative to the font size.
struct Font {
    List<std::string> files;  // in the fonts' folder; a letter comes from the first that has it
    Ref<Font> bold;           // the font of text in <b>; null: this one
    Ref<Font> zh_tw;          // replaces this font while the game's texts are in Traditional Chinese
    float outline = 0;
    Color outlineColor;
    Vec2 shadow;  // its offset from the letters; (0, 0): none
    Color shadowColor;
    // Outline and shadow take the colour that the picture behind the text has for them (Sprite::ink), such as
    // dark green on a green button.
    bool inked = false;
};
