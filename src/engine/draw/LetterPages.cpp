#include "engine/draw/LetterPages.h"

#include <algorithm>
#include <functional>
#include <unordered_map>
#include <vector>

#include "engine/draw/FontFile.h"
#include "engine/draw/Page.h"
#include "engine/draw/Renderer.h"

namespace {

constexpr int side = 1024, gap = 1, mostPages = 8;

struct Hash {
    std::size_t operator()(const LetterPages::Wish& w) const {
        std::size_t all = std::hash<const void*>()(w.file);
        for (std::size_t part : {std::size_t(w.glyph), std::hash<float>()(w.size),
                                 std::hash<float>()(w.outline), std::size_t(w.quarter)})
            all = all * 1000003 ^ part;
        return all;
    }
};
std::unordered_map<LetterPages::Wish, LetterPages::Letter, Hash> letters;
std::vector<Ref<Page>> pages;
int rowTop = 0, rowHeight = 0, rowEnd = 0, changes = 0, drawnWith = -1;

void startOver() {
    letters.clear();
    pages.clear();
    rowTop = rowHeight = rowEnd = 0;
    ++changes;
}

// Finds room for a letter, row by row. Letters of one text have similar heights, so rows waste little.
void makeRoom(int width, int height) {
    if (rowEnd + width > side) {
        rowTop += rowHeight;
        rowEnd = rowHeight = 0;
    }
    if (pages.empty() || rowTop + height > side) {
        pages.push_back(make<Page>(Vec2{side, side}, Page::Written));
        rowTop = rowHeight = rowEnd = 0;
    }
    rowHeight = std::max(rowHeight, height);
}

LetterPages::Letter paint(const LetterPages::Wish& wish) {
    FontFile::Picture picture =
        wish.file->paint(wish.glyph, wish.size, float(wish.quarter) / 4, wish.outline);
    int width = picture.width + gap * 2, height = picture.height + gap * 2;
    if (!picture.width || !picture.height || width > side || height > side) return {};
    Pixels pixels(width, height);
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            pixels.colors[std::size_t((y + gap) * width + x + gap)] =
                picture.alpha[std::size_t(y * picture.width + x)] * 0x01010101u;
    makeRoom(width, height);
    pages.back()->write(rowEnd, rowTop, pixels);
    LetterPages::Letter letter{
        pages.back(),
        {Vec2{float(rowEnd), float(rowTop)} / side, Vec2{float(width), float(height)} / side},
        {{float(picture.left - gap), float(picture.up + gap - height)}, {float(width), float(height)}}};
    rowEnd += width;
    return letter;
}

}  // namespace

const LetterPages::Letter& LetterPages::letter(const Wish& wish) {
    auto found = letters.find(wish);
    return found != letters.end() ? found->second : letters[wish] = paint(wish);
}
int LetterPages::generation() { return changes; }
void LetterPages::tidy() {
    if (drawnWith != Renderer::generation() || pages.size() > mostPages) startOver();
    drawnWith = Renderer::generation();
}
