#include "engine/draw/Text.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/TextLanguage.h"
#include "engine/draw/Font.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Image.h"
#include "engine/draw/Painter.h"
#include "engine/draw/WrittenText.h"
#include "engine/scene/Assets.h"

COMPONENT(Text, Drawing)
FIELDS(Text, text, plain, wrap, font, size, smallest, letterSpacing, lineSpacing, left, top, right, bottom,
       align, visible)

Rect Text::room() const {
    Rect all = object.rect();
    return {all.min + Vec2{left, bottom}, all.size - Vec2{left + right, top + bottom}};
}

const Ref<Font>& Text::usedFont() const {
    static Ref<Font> usual;
    if (!font && !usual) usual = findAsset<Font>("text");
    const Ref<Font>& wanted = font ? font : usual;
    return wanted && wanted->zh_tw && textLanguage == "zh_tw" ? wanted->zh_tw : wanted;
}

bool Text::canShow(char32_t character) const {
    const Ref<Font>& used = usedFont();
    if (!used) return true;
    for (const std::string& name : used->files)
        if (Ref<FontFile> file = FontFile::open(name); file && file->has(character)) return true;
    return false;
}

WrittenText& Text::current() const {
    const Ref<Font>& used = usedFont();
    Vec2 space = room().size;
    auto values = std::tie(text, plain, used, size, smallest, letterSpacing, lineSpacing, wrap, space);
    if (!written || written->values != values) {
        written = make<WrittenText>();
        written->values = values;
        written->layout =
            TextLayout(text, plain, used, {space, size, smallest, letterSpacing, lineSpacing, wrap});
    }
    return *written;
}

Vec2 Text::preferredSize() const {
    const TextLayout& layout = current().layout;
    return {layout.widthUnbroken + left + right, layout.size.y + top + bottom};
}
int Text::lineCount() const { return text.empty() ? 0 : int(current().layout.lines.size()); }
int Text::characterCount() const { return int(current().layout.text.characters.size()); }

Vec2 Text::startOf(const TextLayout& layout, int line) const {
    Rect all = room();
    return all.min + Vec2{align.x * (all.size.x - layout.lines[std::size_t(line)].width),
                          align.y * (all.size.y - layout.size.y) + layout.size.y};
}

Rect Text::extent() const {
    const TextLayout& layout = current().layout;
    Rect all = room();
    float around = size / 2;  // for outlines, shadows and marks that reach out of their line
    Vec2 min = all.min + align * (all.size - layout.size) - Vec2{around, around};
    Vec2 max = min + layout.size + Vec2{around, around} * 2;
    Rect own = object.rect();
    Vec2 from{std::min(own.min.x, min.x), std::min(own.min.y, min.y)};
    Vec2 to{std::max(own.max().x, max.x), std::max(own.max().y, max.y)};
    return {from, to - from};
}

// ---- carets
Vec2 Text::caretAt(int character) const {
    const TextLayout& layout = current().layout;
    float above = 0;
    for (int n = 0; n < int(layout.lines.size()); ++n) {
        const TextLayout::Line& line = layout.lines[std::size_t(n)];
        float x = 0;
        Vec2 middle = startOf(layout, n) - Vec2{0, above + line.height / 2};
        for (int i = line.from; i < line.end; ++i) {
            const TextLayout::Letter& letter = layout.letters[std::size_t(i)];
            if (letter.character >= character) return middle + Vec2{letter.at.x, 0};
            x = letter.at.x + letter.advance;
        }
        bool last = n + 1 == int(layout.lines.size());
        if (last) return middle + Vec2{x, 0};
        above += line.height + lineSpacing;
    }
    return {};
}
int Text::characterAt(Vec2 own) const {
    int best = 0;
    float distance = INFINITY;
    for (int i = 0; i <= characterCount(); ++i) {
        Vec2 away = caretAt(i) - own;
        float far = std::abs(away.x) + std::abs(away.y) * 100;  // the nearest line counts first
        if (far < distance) {
            distance = far;
            best = i;
        }
    }
    return best;
}

// ---- drawing
static Color covered(Color color, Color cover) {
    float c = cover.a, own = 1 - c;
    return {color.r * own + cover.r * c, color.g * own + cover.g * c, color.b * own + cover.b * c, color.a};
}

// Moves the lines to whole pixels, where letters are sharp, unless the text is moving: it would tremble.
static std::vector<Affine> onPixels(std::vector<Vec2> starts, const Affine& toPixels, WrittenText& written) {
    const Affine last = std::exchange(written.lastPlace, toPixels);
    bool still = toPixels.straight() && toPixels.origin == last.origin && toPixels.right == last.right;
    std::vector<Affine> places;
    for (Vec2 start : starts) {
        if (still) {
            Vec2 pixel = toPixels(start);
            start += Vec2{(std::round(pixel.x) - pixel.x) / toPixels.right.x,
                          (std::round(pixel.y) - pixel.y) / toPixels.up.y};
        }
        places.push_back({{1 / written.pixelsPerUnit, 0}, {0, 1 / written.pixelsPerUnit}, start});
    }
    return places;
}

// Sprite::ink of the picture behind the text: the nearest one above it in the tree that has any.
static Color inkBehind(const Object& text) {
    Handle<Image> ground = text.above<Image>();
    while (ground && !(ground->shown() && ground->shown()->ink.a > 0)) {
        Handle<Object> above = ground->object.parent();
        ground = above ? above->above<Image>() : nullptr;
    }
    return ground ? ground->shown()->ink : Color{0, 0, 0, 0};
}

static void drawLetters(Painter& painter, const Text& it, const WrittenText& written,
                        const std::vector<Affine>& lines) {
    const Painter::Look whole = painter.look();
    auto draw = [&](const std::vector<WrittenText::Mark>& marks, auto colorOf) {
        int style = -1;
        for (const WrittenText::Mark& mark : marks) {
            if (it.visible >= 0 && mark.character >= it.visible) break;
            if (mark.style != style) {
                style = mark.style;
                Painter::Look look = whole;
                look.color = colorOf(written.layout.text.styles[std::size_t(style)]);
                look.cover.a = 0;
                painter.look(look);
            }
            const LetterPages::Letter& letter = mark.letter;
            painter.quad(*letter.page, lines[std::size_t(mark.line)],
                         {mark.at + letter.place.min, letter.place.size}, letter.onPage);
        }
    };
    auto faded = [&](Color c) { return Color{c.r, c.g, c.b, c.a * it.color.a}; };
    auto around = [&](const Font& font, Color own) {
        Color ink = font.inked ? inkBehind(it.object) : Color{0, 0, 0, 0};
        return faded(ink.a > 0 ? Color{ink.r, ink.g, ink.b, own.a} : own);
    };
    draw(written.shadows, [&](auto& style) { return around(*style.font, style.font->shadowColor); });
    draw(written.outlines, [&](auto& style) { return around(*style.font, style.font->outlineColor); });
    // Only the letters themselves get Drawing::cover, not their outlines and shadows.
    draw(written.letters, [&](const RichText::Style& style) {
        return covered(style.colored ? faded(style.color) : it.color, whole.cover);
    });
    painter.look(whole);
}

static void drawPictures(Painter& painter, const Text& it, const TextLayout& layout,
                         const std::vector<Vec2>& starts) {
    Painter::Look look = painter.look();
    look.color = {1, 1, 1, it.color.a};
    painter.look(look);
    int line = 0;
    for (int i = 0; i < int(layout.letters.size()); ++i) {
        const TextLayout::Letter& letter = layout.letters[std::size_t(i)];
        while (layout.lines[std::size_t(line)].end <= i) ++line;
        const Ref<Sprite>& sprite = layout.text.styles[std::size_t(letter.style)].sprite;
        if (!sprite || (it.visible >= 0 && letter.character >= it.visible)) continue;
        float scale = letter.advance / sprite->size.x;
        painter.picture(*sprite,
                        {{scale, 0}, {0, scale}, starts[std::size_t(line)] + letter.at + letter.shift});
    }
}

void Text::draw(Painter& painter) {
    if (text.empty()) return;
    WrittenText& now = current();
    now.paintFor(painter.toPixels());
    std::vector<Vec2> starts;  // of the lines
    for (int n = 0; n < int(now.layout.lines.size()); ++n) starts.push_back(startOf(now.layout, n));
    drawLetters(painter, *this, now, onPixels(starts, painter.toPixels(), now));
    drawPictures(painter, *this, now.layout, starts);
}
