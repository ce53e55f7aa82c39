#pragma once

#include <string>
#include <tuple>

#include "engine/base/Affine.h"
#include "engine/draw/LetterPages.h"
#include "engine/draw/TextLayout.h"

// What a Text keeps between frames: its layout, and its letters painted for the size in which they were
// drawn last.
struct WrittenText {
    // All that its lines depend on.
    using Values = std::tuple<std::string, bool, Ref<Font>, float, float, float, float, bool, Vec2>;
    Values values;
    TextLayout layout;

    struct Mark {
        LetterPages::Letter letter;
        Vec2 at;  // in pixels, from its line's left and the text's top
        int character, style, line;
    };
    std::vector<Mark> shadows, outlines, letters;  // in drawing order: no outline covers a neighbour
    float pixelsPerUnit = 0;                       // the scale for which the marks were painted
    int generation = -1;
    Affine lastPlace;  // where it was drawn last

    void paintFor(const Affine& toPixels);

private:
    void paint(float scale);
};
