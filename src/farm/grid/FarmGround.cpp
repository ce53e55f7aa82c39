#include "farm/grid/FarmGround.h"

#include <algorithm>
#include <cmath>

#include "core/CommonUtil.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "farm/grid/BackgroundPicture.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/IsoGrid.h"

COMPONENT(FarmGround, Drawing)
FIELDS(FarmGround, glade)

static constexpr int SIZE = Expansion::EXPANSION_AREA_SIZE;
static constexpr int COLUMNS = IsoGrid::NUM_X / SIZE, ROWS = IsoGrid::NUM_Y / SIZE;
static constexpr int LOOKS = 4;  // how many pictures the meadow has

// A hash, so that the looks of neighbouring areas show no pattern.
static unsigned mixed(int column, int row) {
    return (unsigned(column) * 73856093u ^ unsigned(row) * 19349663u) >> 4;
}
// The types of water in the expansion table.
static bool isWater(int areaType) { return (areaType >= 8 && areaType <= 17) || areaType == 9998; }

void FarmGround::Show(const FarmRecords& farm) {
    water.assign(COLUMNS * ROWS, false);
    for (const Ref<Expansion>& area : ExpansionHolder::INSTANCE->FindAll()) {
        Cell from;
        CommonUtil::GetExpansionGridPosition(area->id, from.x, from.y);
        if (IsoGrid::Has(from))
            water[std::size_t(from.y / SIZE * COLUMNS + from.x / SIZE)] = isWater(area->type);
    }
    meadow.clear();
    for (int look = 1; look <= LOOKS; ++look)
        meadow.push_back(backgroundPicture("background", farm.BackgroundId(), "_" + std::to_string(look)));
    shore = backgroundPicture("shore", farm.BackgroundId());
    sea = sprite("sea");
    wood = backgroundPicture("farm_bg", farm.BackgroundId(), "_5");
    bushes = backgroundPicture("farm_bg", farm.BackgroundId(), "_2");
}

bool FarmGround::IsWaterArea(int column, int row) const {
    column = std::clamp(column, 0, COLUMNS - 1);
    row = std::clamp(row, 0, ROWS - 1);
    return water[std::size_t(row * COLUMNS + column)];
}
bool FarmGround::IsOnWater(Cell at) const {
    return IsoGrid::Has(at) && IsWaterArea(at.x / SIZE, at.y / SIZE);
}

Rect FarmGround::extent() const {
    constexpr float FAR = 30000;
    return {{-FAR, -FAR}, {2 * FAR, 2 * FAR}};
}
void FarmGround::draw(Painter& painter) {
    if (meadow.empty()) return;
    Rect seen = painter.visible();
    const Painter::Look usual = painter.look();
    Painter::Look solid = usual;
    solid.solid = true;
    painter.look(solid);
    DrawMeadow(painter, seen);
    painter.look(usual);
    DrawAreas(painter, seen);
}

// Beyond the grid lies a wood, so that players don't take it for land that they could buy.
Ref<Sprite> FarmGround::PictureOf(int column, int row) const {
    if (IsWaterArea(column, row)) return IsWaterArea(column - 1, row) ? sea : shore;
    if (IsoGrid::Has({column * SIZE, row * SIZE}) || glade == Vec2{float(column), float(row)}) return nullptr;
    return mixed(column, row) % 5 ? wood : bushes;
}

void FarmGround::DrawMeadow(Painter& painter, Rect seen) const {
    // The pictures lie side by side in all directions from the cell {50, 150}.
    Vec2 size = meadow[0]->size, first = IsoGrid::ToWorld({50, 150});
    Vec2 from = seen.min - first, to = seen.max() - first;
    for (int row = int(std::floor(from.y / size.y)); float(row) * size.y < to.y; ++row)
        for (int column = int(std::floor(from.x / size.x)); float(column) * size.x < to.x; ++column) {
            Rect at{first + size * Vec2{float(column), float(row)}, size};
            painter.picture(*meadow[mixed(column, row) % LOOKS], at);
        }
}

void FarmGround::DrawAreas(Painter& painter, Rect seen) const {
    // Columns are counted towards the lower right of the screen, rows towards the lower left. So each corner
    // of the view limits either the rows or the columns.
    auto areaAt = [](Vec2 world) {
        float down = float(IsoGrid::NUM_Y * IsoGrid::HEIGHT / 2) - world.y;
        return Vec2{(2 * down + world.x), (2 * down - world.x)} / float(IsoGrid::WIDTH * SIZE);
    };
    int firstColumn = int(std::floor(areaAt({seen.min.x, seen.max().y}).x)) - 1;
    int lastColumn = int(std::floor(areaAt({seen.max().x, seen.min.y}).x)) + 1;
    int firstRow = int(std::floor(areaAt(seen.max()).y)) - 1,
        lastRow = int(std::floor(areaAt(seen.min).y)) + 1;
    for (int row = firstRow; row <= lastRow; ++row)
        for (int column = firstColumn; column <= lastColumn; ++column) {
            Ref<Sprite> picture = PictureOf(column, row);
            if (!picture) continue;
            Rect to{IsoGrid::MiddleOf({column * SIZE, row * SIZE}, SIZE) - picture->size / 2, picture->size};
            if (to.min.x < seen.max().x && to.min.y < seen.max().y && to.max().x > seen.min.x &&
                to.max().y > seen.min.y)
                painter.picture(*picture, to);
        }
}
