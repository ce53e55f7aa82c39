#include "farm/GridLines.h"

#include "core/CommonUtil.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "farm/FarmRecords.h"
#include "farm/IsoGrid.h"

COMPONENT(GridLines, Drawing)
FIELDS(GridLines, width)

static constexpr int SIZE = Expansion::EXPANSION_AREA_SIZE;

// Up to FIRST_LAND_X all land has lines, bought or not; beyond it, what was bought.
static bool hasLines(const FarmRecords& farm, int x, int y) {
    int id = CommonUtil::GetExpansionId(x, y);
    Ref<Expansion> area = ExpansionHolder::INSTANCE->FindById(id);
    return (x < IsoGrid::FIRST_LAND_X && !(area && area->cant_unlock)) || farm.IsExpanded(id);
}

void GridLines::Show(const FarmRecords& farm) {
    segments.clear();
    // One line runs through as many neighbouring areas as it can.
    auto add = [&](Cell from, Cell to) {
        segments.push_back({IsoGrid::CornerOf(from), IsoGrid::CornerOf(to)});
    };
    for (int y = 0; y < IsoGrid::NUM_Y; y += SIZE)
        for (int x = 0, end; x < IsoGrid::NUM_X; x = end + SIZE) {
            for (end = x; end < IsoGrid::NUM_X && hasLines(farm, end, y);) end += SIZE;
            for (int line = 0; end > x && line <= SIZE; ++line) add({x, y + line}, {end, y + line});
        }
    for (int x = 0; x < IsoGrid::NUM_X; x += SIZE)
        for (int y = 0, end; y < IsoGrid::NUM_Y; y = end + SIZE) {
            for (end = y; end < IsoGrid::NUM_Y && hasLines(farm, x, end);) end += SIZE;
            for (int line = 0; end > y && line <= SIZE; ++line) add({x + line, y}, {x + line, end});
        }
}

Rect GridLines::extent() const {
    Vec2 low{IsoGrid::CornerOf({0, IsoGrid::NUM_Y}).x, IsoGrid::CornerOf({IsoGrid::NUM_X, IsoGrid::NUM_Y}).y};
    Vec2 high{IsoGrid::CornerOf({IsoGrid::NUM_X, 0}).x, IsoGrid::CornerOf({}).y};
    return {low, high - low};
}
void GridLines::draw(Painter& painter) {
    static const Ref<Sprite> white = sprite("white");
    for (const Segment& each : segments) {
        Vec2 way = each.to - each.from;
        Vec2 across = Vec2{-way.y, way.x} * (width / way.length());
        Vec2 size = white->size;
        painter.picture(*white, Affine{way / size.x, across / size.y, each.from - across / 2});
    }
}
