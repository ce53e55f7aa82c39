#pragma once

#include "engine/draw/Drawing.h"

struct Font;

class Text : public Drawing {
public:
    std::string text;    // with <color=#RRGGBBAA>, <size=n>, <b>, <br>, <sprite name="x">
    bool plain = false;  // shows these as they stand
    Ref<Font> font;
    float size = 28, smallest = 0;  // shrinks down to the second to fit, unless it is 0
    float letterSpacing = 0, lineSpacing = 0, left = 0, top = 0, right = 0, bottom = 0;
    Vec2 align{0.5f, 0.5f};      // (0, 1) is top left
    int visible = -1;            // so many characters show; -1 is all
    Vec2 preferredSize() const;  // right at once after any change
    int lineCount() const;
};
