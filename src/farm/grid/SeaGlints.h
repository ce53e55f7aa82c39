#pragma once

#include "engine/draw/Drawing.h"

class FarmGround;
struct Sprite;

// The sun on the sea: lights that come and go where there is water in view.
class SeaGlints : public Drawing {
public:
    Handle<FarmGround> ground;
    Ref<Sprite> sprite;
    float size = 34, apart = 210, seconds = 5;  // `seconds` until a glint comes again

    Rect extent() const override;
    void draw(Painter& painter) override;
};
