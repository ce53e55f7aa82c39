#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/draw/Font.h"
#include "engine/draw/Sprite.h"

// A text's characters, each with the style that the tags before it give.
struct RichText {
    struct Style {
        Ref<Font> font;
        float size = 0;
        bool colored = false;
        Color color;  // in place of the text's own
        Ref<Sprite> sprite;
    };
    static constexpr char32_t picture = 0xfffc;  // the character that stands for a sprite

    std::u32string characters;
    std::vector<int> styleOf;  // for each character
    std::vector<Style> styles;
};

RichText readRichText(const std::string& text, bool plain, const Ref<Font>& font, float size);
