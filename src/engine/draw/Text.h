#pragma once

#include "engine/draw/Drawing.h"

struct Font;

// Shows a text in its object's rectangle. The functions below always answer for the present values.
class Text : public Drawing {
public:
    std::string text;               // with <color=#RRGGBBAA>, <size=n>, <b>, <br>, <sprite name="x">,
                                    // and <lt>, <backslash> for these two characters
    bool plain = false;             // shows tags as they are written
    bool wrap = true;               // breaks lines that are wider than the rectangle
    Ref<Font> font;                 // null: the one named "text"
    float size = 28, smallest = 0;  // shrinks to fit, down to `smallest`, unless that is 0
    float letterSpacing = 0, lineSpacing = 0;
    float left = 0, top = 0, right = 0, bottom = 0;  // margins between the rectangle and the text
    Vec2 align{0.5f, 0.5f};                          // (0, 1) is top left
    int visible = -1;                                // the number of characters that show; -1: all

    Vec2 preferredSize() const;  // as wide as if no line were broken, as high as it is now; with its margins
    int lineCount() const;
    int characterCount() const;  // without tags
    // Where the caret before a character is: in the middle of its line, in the object's own coordinates.
    Vec2 caretAt(int character) const;
    int characterAt(Vec2 own) const;         // the character whose caret is nearest
    bool canShow(char32_t character) const;  // whether its font has it

    Rect extent() const override;
    void draw(Painter& painter) override;

private:
    const Ref<Font>& usedFont() const;
    struct WrittenText& current() const;
    Rect room() const;
    Vec2 startOf(const struct TextLayout& layout, int line) const;  // the line's left end, at the text's top
    mutable Ref<WrittenText> written;
};
