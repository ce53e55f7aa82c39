#include "engine/draw/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <string_view>

// Relative to the font size: a line's height, and the middle of capitals and kanji above the baseline.
static constexpr float lineHeight = 1.3f, middleOfLetters = 0.37f;
static constexpr float pictureHeight = 1.2f;

TextLayout::TextLayout(const std::string& from, bool plain, const Ref<Font>& font, const Wish& wish)
    : text(readRichText(from, plain, font, wish.size)) {
    shape(wish);
    float scale = 1;
    if (!breakLines(wish, 1) && wish.smallest > 0 && wish.smallest < wish.size) {
        float tooLarge = 1;
        scale = wish.smallest / wish.size;
        while (tooLarge - scale > 0.01f) {
            float middle = (scale + tooLarge) / 2;
            (breakLines(wish, middle) ? scale : tooLarge) = middle;
        }
        breakLines(wish, scale);
    }
    if (wish.smallest > 0 && tearsWords()) scale = keepWordsWhole(wish, scale);
    place(wish, scale);
}

// ---- letters: runs of one style from one file are shaped together, so that they fit each other
void TextLayout::shape(const Wish& wish) {
    int count = int(text.characters.size());
    auto isLetter = [this](int i) {
        char32_t c = text.characters[std::size_t(i)];
        return c != '\n' && c != RichText::picture;
    };
    for (int from = 0; from < count;) {
        if (!isLetter(from)) {
            addPictureOrBreak(from++);
            continue;
        }
        Ref<FontFile> file = fileFor(from);
        int style = text.styleOf[std::size_t(from)], to = from + 1;
        while (to < count && isLetter(to) && text.styleOf[std::size_t(to)] == style && fileFor(to) == file)
            ++to;
        if (file) shapeRun(from, to, file, wish);
        from = to;
    }
}
// The first of the font's files that has the character, or else the first of all.
Ref<FontFile> TextLayout::fileFor(int character) const {
    const Ref<Font>& font = text.styles[std::size_t(text.styleOf[std::size_t(character)])].font;
    if (!font) return nullptr;
    Ref<FontFile> first;
    for (const std::string& name : font->files) {
        Ref<FontFile> file = FontFile::open(name);
        if (!file) continue;
        if (file->has(text.characters[std::size_t(character)])) return file;
        if (!first) first = file;
    }
    return first;
}
void TextLayout::addPictureOrBreak(int character) {
    int number = text.styleOf[std::size_t(character)];
    const RichText::Style& style = text.styles[std::size_t(number)];
    float advance = 0;
    if (style.sprite && style.sprite->size.y > 0)
        advance = style.size * pictureHeight * style.sprite->size.x / style.sprite->size.y;
    Vec2 shift{0, (middleOfLetters - pictureHeight / 2) * style.size};
    letters.push_back({character, number, nullptr, 0, style.size, advance, shift, {}});
}
void TextLayout::shapeRun(int from, int to, const Ref<FontFile>& file, const Wish& wish) {
    std::vector<FontFile::Glyph> glyphs;
    file->shape(text.characters.data(), from, to - from, glyphs);
    int style = text.styleOf[std::size_t(from)];
    float high = text.styles[std::size_t(style)].size;
    for (const FontFile::Glyph& g : glyphs)
        letters.push_back({g.character,
                           style,
                           file,
                           g.id,
                           high,
                           g.advance * high + wish.letterSpacing,
                           g.shift * high,
                           {}});
}

// ---- lines
static bool blank(char32_t c) { return c == ' ' || c == 0x3000 || c == '\n'; }

Pause TextLayout::pauseBefore(int letter) const {
    return pauseBetween(letter > 1 ? character(letter - 2) : ' ', character(letter - 1), character(letter));
}

// Whether a line ends within a Japanese phrase. Chinese isn't checked: any character may be a word there.
bool TextLayout::tearsWords() const {
    return std::any_of(lines.begin(), lines.end(), [this](const Line& line) {
        return line.from > 0 && line.from < line.end && isKana(character(line.from - 1)) &&
               pauseBefore(line.from) == Pause::InPhrase;
    });
}

// Tries slightly smaller letters, so that no line ends in the middle of a phrase. Returns the scale to use.
float TextLayout::keepWordsWhole(const Wish& wish, float scale) {
    constexpr float STEP = 0.02f, LEAST = 0.9f;
    float least = std::max(wish.smallest / wish.size, scale * LEAST);
    for (float smaller = scale - STEP; smaller >= least; smaller -= STEP)
        if (breakLines(wish, smaller) && !tearsWords()) return smaller;
    breakLines(wish, scale);
    return scale;
}

// Ends the line at a pause of the wanted kind, if that doesn't leave it half empty, or else at a lesser one.
TextLayout::Line TextLayout::lineFrom(int first, float room, Pause wanted, bool& tooLong) const {
    constexpr float LEAST_FILLED[] = {0, 0.45f, 0.6f};
    Line line{first, first}, untilPause[] = {line, line, line};
    float width = 0;
    for (int i = first; i < int(letters.size()); ++i) {
        char32_t c = character(i);
        if (i > first && mayBreakBetween(character(i - 1), c))
            for (int pause = int(pauseBefore(i)); pause >= 0; --pause) untilPause[pause] = line;
        width += letters[std::size_t(i)].advance;
        if (!blank(c)) {
            if (width > room && i > first) {
                for (int pause = int(wanted); pause >= 0; --pause) {
                    const Line& shorter = untilPause[pause];
                    if (shorter.end > first && shorter.width >= room * LEAST_FILLED[pause]) return shorter;
                }
                tooLong = true;  // a word that needs more than a line
                return line;
            }
            line.width = width;
        }
        line.end = i + 1;
        if (c == '\n') break;
    }
    return line;
}

// Breaks the letters from `first` to the end of their paragraph.
std::vector<TextLayout::Line> TextLayout::linesFrom(int first, float room, Pause wanted,
                                                    bool& tooLong) const {
    std::vector<Line> result;
    do result.push_back(lineFrom(result.empty() ? first : result.back().end, room, wanted, tooLong));
    while (result.back().end < int(letters.size()) && character(result.back().end - 1) != '\n');
    return result;
}

TextLayout::Line TextLayout::lineOf(int from, int end) const {
    Line line{from, end};
    float width = 0;
    for (int i = from; i < end; ++i) {
        width += letters[std::size_t(i)].advance;
        if (!blank(character(i))) line.width = width;
    }
    return line;
}

static bool pauses(char32_t c) {
    return std::u32string_view(U"、。，！？,.!?").find(c) != std::u32string_view::npos;
}

// Keeps a last line from having just a word or two: it gets more from the line before, from that one's last
// pause on if there is one.
void TextLayout::fillLastLines(float room) {
    float least = room / 4;
    for (std::size_t i = 1; i < lines.size(); ++i) {
        Line &before = lines[i - 1], &last = lines[i];
        bool isLast = i + 1 == lines.size() || character(last.end - 1) == '\n';
        if (!isLast || last.width == 0 || last.width >= least || character(last.from - 1) == '\n') continue;
        int from = last.from;
        for (int at = from - 1; at > before.from; --at) {
            if (!mayBreakBetween(character(at - 1), character(at))) continue;
            float width = lineOf(at, last.end).width;
            if (width > room || lineOf(before.from, at).width < least) break;
            bool afterPause = pauses(character(character(at - 1) == ' ' && at > 1 ? at - 2 : at - 1));
            bool isBetter = pauseBefore(at) > pauseBefore(from) ||
                            (from == last.from && pauseBefore(at) == pauseBefore(from));
            if (afterPause || (isBetter && width >= least)) from = at;
            if (afterPause) break;
        }
        before = lineOf(before.from, from);
        last = lineOf(from, last.end);
    }
}

bool TextLayout::breakLines(const Wish& wish, float scale) {
    float room = wish.wrap && wish.room.x > 0 ? wish.room.x / scale + 0.01f : INFINITY;
    int count = int(letters.size());
    bool tooLong = false;
    lines.clear();
    do {
        int first = lines.empty() ? 0 : lines.back().end;
        std::vector<Line> paragraph = linesFrom(first, room, Pause::InPhrase, tooLong);
        // Breaks at better pauses, unless that takes another line.
        for (Pause wanted : {Pause::BetweenPhrases, Pause::AfterComma}) {
            if (paragraph.size() == 1) break;
            std::vector<Line> nicer = linesFrom(first, room, wanted, tooLong);
            if (nicer.size() == paragraph.size()) paragraph = nicer;
        }
        lines.insert(lines.end(), paragraph.begin(), paragraph.end());
    } while (lines.back().end < count);
    if (count && character(count - 1) == '\n') lines.push_back({count, count});
    if (room < INFINITY) fillLastLines(room);

    size = {0, wish.lineSpacing * float(lines.size() - 1)};
    for (Line& line : lines) {
        float largest = 0;
        for (int i = line.from; i < line.end; ++i) largest = std::max(largest, letters[std::size_t(i)].size);
        if (largest == 0) largest = count ? letters.back().size : wish.size;
        line.width *= scale;
        line.height = largest * lineHeight * scale;
        size.x = std::max(size.x, line.width);
        size.y += line.height;
    }
    return !tooLong && size.x <= wish.room.x + 0.5f && size.y <= wish.room.y + 0.5f;
}

void TextLayout::place(const Wish& wish, float scale) {
    float top = 0, unbroken = 0;
    for (const Line& line : lines) {
        float x = 0;
        for (int i = line.from; i < line.end; ++i) {
            Letter& letter = letters[std::size_t(i)];
            letter.size *= scale;
            letter.advance *= scale;
            letter.shift = letter.shift * scale;
            letter.at = {x, -(top + line.height / 2) - middleOfLetters * letter.size};
            x += letter.advance;
            unbroken += letter.advance;
            if (!blank(character(i))) widthUnbroken = std::max(widthUnbroken, unbroken);
            if (character(i) == '\n') unbroken = 0;
        }
        top += line.height + wish.lineSpacing;
    }
}
