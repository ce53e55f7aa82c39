#pragma once

#include "engine/draw/Drawing.h"
#include "engine/draw/Sprite.h"

class Mesh : public Drawing {
public:
    struct Corner {
        Vec2 at, inPicture;
    };
    List<Corner> corners;
    List<int> triangles;
    Ref<Sprite> sprite;
};
