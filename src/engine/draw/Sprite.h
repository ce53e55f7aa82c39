#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/base/Ref.h"

// A picture or a part of one; the same name always gives the same one, so that they can be compared.
struct Sprite {
    Vec2 size;  // in units, with the clear margins that were cut off to save room
    std::string name;
    float left = 0, right = 0, top = 0, bottom = 0;  // borders that keep their width when it is stretched
    // A dark shade of the picture's colour, for the edges of letters on it (Font::inked); clear: none.
    Color ink{0, 0, 0, 0};

    // For the engine: the page, the picture's pixels there from the upper left, and their place in `size`.
    Ref<class Page> page;
    Rect pixels, drawn;
    Vec2 onPage(Vec2 part) const;  // from a fraction of the sprite, y up, to one of its page, y down
};

Ref<Sprite> findSprite(const std::string& name);          // null if there is none
Ref<Sprite> sprite(const std::string& name);              // the plain "missing" picture if there is none
Ref<Sprite> decodeImage(const std::string& bytes);        // null if it is no picture, or too large
Ref<Sprite> blankSprite(Vec2 size);                       // for a camera to draw into
Ref<Sprite> partOf(const Ref<Sprite>& whole, Rect part);  // in units from its lower left
