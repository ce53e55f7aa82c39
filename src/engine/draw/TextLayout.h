#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/LineBreaks.h"
#include "engine/draw/RichText.h"

// A text broken into lines. The height of a line depends on the size of its letters, but not on their fonts.
struct TextLayout {
    struct Wish {
        Vec2 room;  // lines are broken at its width; 0: only where the text says so
        float size = 0, smallest = 0, letterSpacing = 0, lineSpacing = 0;
        bool wrap = true;  // false: lines are only broken where the text says so
    };
    struct Letter {
        int character, style;
        Ref<FontFile> file;  // null for sprites and breaks
        unsigned glyph;
        float size, advance;
        // `at` is the pen position on the baseline, seen from the line's left end and the text's top.
        // `shift` leads from there to where the glyph is drawn.
        Vec2 shift, at;
    };
    struct Line {
        int from, end;  // its letters, without `end`; its width doesn't count blanks at the end
        float width = 0, height = 0;
    };

    TextLayout() = default;
    TextLayout(const std::string& text, bool plain, const Ref<Font>& font, const Wish& wish);

    RichText text;
    std::vector<Letter> letters;
    std::vector<Line> lines;
    Vec2 size;                // of all lines
    float widthUnbroken = 0;  // if lines were only broken where the text says so

private:
    void shape(const Wish& wish);
    Ref<FontFile> fileFor(int character) const;
    void addPictureOrBreak(int character);
    void shapeRun(int from, int to, const Ref<FontFile>& file, const Wish& wish);
    std::vector<Line> linesFrom(int first, float room, Pause wanted, bool& tooLong) const;
    Line lineFrom(int letter, float room, Pause wanted, bool& tooLong) const;
    Line lineOf(int from, int end) const;
    void fillLastLines(float room);
    bool breakLines(const Wish& wish, float scale);  // with letters of this scale; true: the text fits
    void place(const Wish& wish, float scale);
    Pause pauseBefore(int letter) const;
    bool tearsWords() const;
    float keepWordsWhole(const Wish& wish, float scale);
    char32_t character(int letter) const {
        return text.characters[std::size_t(letters[std::size_t(letter)].character)];
    }
};
