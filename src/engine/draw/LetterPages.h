#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Ref.h"

class FontFile;
class Page;

// Painted letters, side by side on a few pages, so that texts are drawn like pictures. When there are too
// many, all are painted again as they are needed.
struct LetterPages {
    struct Letter {
        Ref<Page> page;  // null if there is nothing to see
        Rect onPage;     // as fractions of it
        Rect place;      // in pixels from where the letter stands, y up
    };
    struct Wish {
        const FontFile* file;
        unsigned glyph;
        float size, outline;  // in pixels
        int quarter;          // of a pixel to the right
        bool operator==(const Wish&) const = default;
    };
    static const Letter& letter(const Wish& wish);
    static int generation();  // changes when earlier letters are no longer there
    static void tidy();       // between frames
};
