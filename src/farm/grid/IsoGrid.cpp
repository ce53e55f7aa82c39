#include "farm/grid/IsoGrid.h"

#include <algorithm>

Vec2 IsoGrid::ToWorld(Cell cell) { return MiddleOf(cell, 1); }
Vec2 IsoGrid::MiddleOf(Cell from, int size) { return CornerOf(from) - Vec2{0, float(size * HEIGHT / 2)}; }
Vec2 IsoGrid::CornerOf(Cell cell) {
    return {float((cell.x - cell.y) * WIDTH / 2), float((NUM_Y - cell.x - cell.y) * HEIGHT / 2)};
}
Cell IsoGrid::ToCell(Vec2 world) {
    float down = (CornerOf({}).y - world.y) * 2;
    return {int((down + world.x) / WIDTH), int((down - world.x) / WIDTH)};
}
Cell IsoGrid::ToCellInside(Vec2 world) {
    Cell cell = ToCell(world);
    return {std::clamp(cell.x, 0, NUM_X - 1), std::clamp(cell.y, 0, NUM_Y - 1)};
}
