#pragma once

#include <string>

#include "engine/base/Rect.h"
#include "engine/base/Ref.h"

// A picture or a part of one; the same name always gives the same one. Its borders, if any, don't stretch.
struct Sprite {
    Vec2 size;
};

Ref<Sprite> decodeImage(const std::string& bytes);  // null if it is no picture
Ref<Sprite> blankSprite(Vec2 size);                 // for a camera to draw into
Ref<Sprite> partOf(const Ref<Sprite>& whole, Rect part);
