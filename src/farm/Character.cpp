#include "farm/Character.h"

#include <algorithm>

#include "core/tables/CharaHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/SpriteAnimation.h"
#include "farm/GridController.h"
#include "farm/IsoGrid.h"

COMPONENT(Character, Component)
FIELDS(Character, figure, looks)

void Character::OnCreated() {
    figure->animations = looks[chara->id - 1];
    figure->play("idle");
}
int Character::GetCharacterId() const { return chara->id; }

// Ring by ring around the wanted cell, as long as a ring touches the grid.
static Cell nearestFree(const GridController& grid, Cell from) {
    for (int ring = 0; ring <= IsoGrid::NUM_X; ++ring)
        for (int y = ring; y >= -ring; --y)
            for (int x = ring; x >= -ring; --x)
                if (std::max(std::abs(x), std::abs(y)) == ring && grid.IsEnterTile(from + Cell{x, y}))
                    return from + Cell{x, y};
    return from;
}

void Character::SetPosition(Cell to, bool isFlip) {
    cell = nearestFree(*grid, to);
    object.moveLocal(IsoGrid::ToWorld(cell));
    object.scale = {isFlip ? -1.f : 1.f, 1};
    SetSortingOrder();
}
void Character::SetSortingOrder() { object.get<Canvas>()->order = IsoGrid::DrawingOrder(cell, 1) - 1; }
