#include "engine/draw/WrittenText.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Renderer.h"

// Letters are painted exactly for a text that stands still. One that grows or shrinks is stretched as long as
// that looks well, or it would be painted anew in every frame.
void WrittenText::paintFor(const Affine& toPixels) {
    auto scaleOf = [](const Affine& a) {
        return std::sqrt(std::abs(a.right.x * a.up.y - a.right.y * a.up.x));
    };
    float scale = scaleOf(toPixels), before = scaleOf(lastPlace);
    bool changing = std::abs(scale - before) > scale * 0.001f;
    bool fits = changing ? pixelsPerUnit > scale * 0.8f : std::abs(pixelsPerUnit - scale) < scale * 0.001f;
    if (!fits || generation != LetterPages::generation())
        paint(changing ? std::max(scale, Renderer::pixelsPerUnit()) : scale);
}

void WrittenText::paint(float scale) {
    pixelsPerUnit = scale;
    generation = LetterPages::generation();
    for (auto* layer : {&shadows, &outlines, &letters}) layer->clear();
    int line = 0;
    for (int i = 0; i < int(layout.letters.size()); ++i) {
        const TextLayout::Letter& letter = layout.letters[std::size_t(i)];
        while (layout.lines[std::size_t(line)].end <= i) ++line;
        if (!letter.file) continue;
        const Font& font = *layout.text.styles[std::size_t(letter.style)].font;
        auto put = [&](std::vector<Mark>& layer, float outline, Vec2 moved) {
            Vec2 at = (letter.at + letter.shift + moved * letter.size) * scale;
            float quarters = std::floor(at.x * 4 + 0.5f), whole = std::floor(quarters / 4);
            const auto& painted =
                LetterPages::letter({&*letter.file, letter.glyph, letter.size * scale,
                                     outline * letter.size * scale, int(quarters - whole * 4)});
            if (painted.page)
                layer.push_back({painted, {whole, std::round(at.y)}, letter.character, letter.style, line});
        };
        if (font.shadow != Vec2()) put(shadows, font.outline, font.shadow);
        if (font.outline > 0) put(outlines, font.outline, {});
        put(letters, 0, {});
    }
}
