#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Ref.h"

class FontFile;
class Page;

// A cache of painted letters on a few textures, so that texts are drawn like pictures. When there are too
// many, all are dropped and painted again as they are needed.
struct LetterPages {
    struct Letter {
        Ref<Page> page;  // null if there is nothing to see
        Rect onPage;     // as fractions of the page
        Rect place;      // in pixels from the pen position, y up
    };
    struct Wish {
        const FontFile* file;
        unsigned glyph;
        float size, outline;  // in pixels
        int quarter;          // how many quarters of a pixel it is shifted to the right
        bool operator==(const Wish&) const = default;
    };
    static const Letter& letter(const Wish& wish);
    static int generation();  // changes when all earlier letters were dropped
    // Drops the letters if there are too many or their textures are lost. To be called between frames.
    static void tidy();
};
