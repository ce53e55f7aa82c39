#pragma once

#include "engine/draw/Drawing.h"
#include "engine/draw/Sprite.h"

// A picture on triangles of any shape.
class Mesh : public Drawing {
public:
    struct Corner {
        Vec2 at;         // in the object's own coordinates
        Vec2 inPicture;  // (0, 0) is its lower left, (1, 1) its upper right, without clear margins
    };
    List<Corner> corners;
    List<int> triangles;  // three corners each
    Ref<Sprite> sprite;

    Rect extent() const override;
    void draw(Painter& painter) override;
};
