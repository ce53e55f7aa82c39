#pragma once

#include "core/FarmSize.h"
#include "engine/base/Vec2.h"
#include "farm/grid/Cell.h"

// How the farm's cells lie on the plane: diamonds, the first one at the top. A thing of several cells is
// found by its smallest x and y, and stands in the middle of its square of cells.
struct IsoGrid {
    static constexpr int NUM_X = FarmSize::COLUMNS, NUM_Y = FarmSize::ROWS;
    static constexpr int WIDTH = 120, HEIGHT = 60;  // of a cell
    // Rows and columns don't meet at a right angle. From a place beyond an edge, the nearest one inside lies
    // this part of the way back along the edge, too.
    static constexpr float SLANT =
        float(WIDTH * WIDTH - HEIGHT * HEIGHT) / float(WIDTH * WIDTH + HEIGHT * HEIGHT);
    static constexpr int FIRST_LAND_END_X = 100;  // cells from here on show no lines before they are bought

    static Vec2 ToWorld(Cell cell);             // its middle
    static Vec2 MiddleOf(Cell from, int size);  // of a square of cells
    static Vec2 CornerOf(Cell cell);            // its top
    static Cell ToCell(Vec2 world);             // may lie outside the grid
    static Cell ToCellInside(Vec2 world);       // the nearest one of the grid
    static bool Has(Cell cell) { return cell.x >= 0 && cell.x < NUM_X && cell.y >= 0 && cell.y < NUM_Y; }
    static bool Covers(Cell from, int size, Cell cell) {
        return cell.x >= from.x && cell.x < from.x + size && cell.y >= from.y && cell.y < from.y + size;
    }
    static bool Overlap(Cell from1, int size1, Cell from2, int size2) {
        return from1.x < from2.x + size2 && from2.x < from1.x + size1 && from1.y < from2.y + size2 &&
               from2.y < from1.y + size1;
    }

    // What stands nearer to the viewer is drawn later. The orders of two neighbours differ by 10, so that
    // characters and effects fit between them.
    static int DrawingOrder(Cell from, int size) { return DrawingOrder(from.x + from.y + size - 1); }
    static int DrawingOrder(int depth) { return depth * 10 + 5; }
    static int DrawingOrder(Vec2 world) {
        Cell cell = ToCellInside(world);
        return DrawingOrder(cell.x + cell.y);
    }
};
