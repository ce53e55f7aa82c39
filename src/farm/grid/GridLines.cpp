#include "farm/grid/GridLines.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/IsoGrid.h"

COMPONENT(GridLines, Drawing)
FIELDS(GridLines, width, colors)

static constexpr int SIZE = Expansion::EXPANSION_AREA_SIZE;

// Before column FIRST_LAND_END_X, land has lines unless it can never be bought; from there on, only what was
// bought.
static bool hasLines(const FarmRecords& farm, Cell from) {
    int id = CommonUtil::GetExpansionId(from.x, from.y);
    Ref<Expansion> area = ExpansionHolder::INSTANCE->FindById(id);
    return (from.x < IsoGrid::FIRST_LAND_END_X && !(area && area->cant_unlock)) || farm.IsExpanded(id);
}

void GridLines::Show(const FarmRecords& farm) {
    int scenery = farm.BackgroundId() - 1;
    color = colors[scenery < colors.size() ? scenery : 0];
    segments.clear();
    // Each line is drawn once, through as many neighbouring areas as it can, also where only one side has
    // lines.
    auto add = [&](int line, int along, auto cell) {
        int before = std::max(line - 1, 0) / SIZE * SIZE, after = line / SIZE * SIZE;
        auto isWanted = [&](int at) {
            Cell sides[] = {cell(at, before), cell(at, after)};
            return std::any_of(std::begin(sides), std::end(sides),
                               [&](Cell area) { return IsoGrid::Has(area) && hasLines(farm, area); });
        };
        for (int from = 0, to; from < along; from = to + SIZE) {
            for (to = from; to < along && isWanted(to);) to += SIZE;
            if (to > from)
                segments.push_back({IsoGrid::CornerOf(cell(from, line)), IsoGrid::CornerOf(cell(to, line))});
        }
    };
    for (int y = 0; y <= IsoGrid::NUM_Y; ++y)
        add(y, IsoGrid::NUM_X, [](int at, int line) { return Cell{at, line}; });
    for (int x = 0; x <= IsoGrid::NUM_X; ++x)
        add(x, IsoGrid::NUM_Y, [](int at, int line) { return Cell{line, at}; });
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
