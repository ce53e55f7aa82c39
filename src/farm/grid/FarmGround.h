#pragma once

#include <string>
#include <vector>

#include "engine/draw/Drawing.h"
#include "farm/grid/Cell.h"

class FarmRecords;
struct Sprite;

// The land under everything: meadow, a wood around it, and the sea where the land ends. Only what is in
// view is drawn.
class FarmGround : public Drawing {
public:
    Vec2 glade;  // an area of the wood where the meadow shows: column and row

    void Show(const FarmRecords& farm);  // call it again when the farm has another background
    bool IsOnWater(Cell at) const;

    Rect extent() const override;
    void draw(Painter& painter) override;

private:
    bool IsWaterArea(int column, int row) const;  // in areas; beyond the grid it goes on as at its edge
    void DrawMeadow(Painter& painter, Rect seen) const;
    Ref<Sprite> PictureOf(int column, int row) const;  // of an area that is no meadow
    void DrawAreas(Painter& painter, Rect seen) const;

    std::vector<bool> water;  // by area
    std::vector<Ref<Sprite>> meadow;
    Ref<Sprite> sea, shore, wood, bushes;
};
