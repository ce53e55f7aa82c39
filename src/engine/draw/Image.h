#pragma once

#include "engine/draw/Drawing.h"
#include "engine/draw/Sprite.h"

class Image : public Drawing {
public:
    Ref<Sprite> sprite;  // fills the object's rectangle; has its own size where that is empty
    bool tiled = false;
};
