#pragma once

#include <vector>

#include "engine/draw/Drawing.h"

class FarmRecords;

// The lines between the cells, on the player's land and on what can still be bought.
class GridLines : public Drawing {
public:
    float width = 2;
    List<Color> colors;                  // one for each background
    void Show(const FarmRecords& farm);  // call it again when land or background has changed

    Rect extent() const override;
    void draw(Painter& painter) override;

private:
    struct Segment {
        Vec2 from, to;
    };
    std::vector<Segment> segments;
};
