#pragma once

#include "engine/draw/Drawing.h"

struct Font;

// Writes a text into its object's rectangle. Whoever asks for its size gets that of the present text.
class Text : public Drawing {
public:
    std::string text;               // with <color=#RRGGBBAA>, <size=n>, <b>, <br>, <sprite name="x">,
                                    // and <lt>, <backslash> for those themselves
    bool plain = false;             // shows these as they stand
    bool wrap = true;               // breaks lines that are wider than the rectangle
    Ref<Font> font;                 // null: the one named "text"
    float size = 28, smallest = 0;  // shrinks down to the second to fit, unless it is 0
    float letterSpacing = 0, lineSpacing = 0, left = 0, top = 0, right = 0, bottom = 0;
    Vec2 align{0.5f, 0.5f};  // (0, 1) is top left
    int visible = -1;        // so many characters show; -1 is all

    Vec2 preferredSize() const;  // as wide as if no line were broken, as high as it is now; with its margins
    int lineCount() const;
    int characterCount() const;  // without tags
    Vec2 caretAt(
        int character) const;         // before it, in the middle of its line, in the object's own coordinates
    int characterAt(Vec2 own) const;  // whose caret is nearest
    bool canShow(char32_t character) const;  // whether its font has it

    Rect extent() const override;
    void draw(Painter& painter) override;

private:
    const Ref<Font>& usedFont() const;
    struct WrittenText& current() const;
    Rect room() const;
    Vec2 startOf(const struct TextLayout& layout, int line) const;  // its left, at the text's top
    mutable Ref<WrittenText> written;
};
