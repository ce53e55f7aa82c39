#pragma once

#include "engine/draw/Drawing.h"

class Line : public Drawing {
public:
    List<Vec2> points;
    float width = 1;
};
