#include "farm/grid/SeaGlints.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "farm/grid/FarmGround.h"
#include "farm/grid/IsoGrid.h"

COMPONENT(SeaGlints, Drawing)
FIELDS(SeaGlints, ground, sprite, size, apart, seconds)

Rect SeaGlints::extent() const { return ground->extent(); }

// A number from 0 to 1 that looks random, but is always the same for the same arguments.
static float hashed(int x, int y, unsigned which) {
    unsigned mixed = unsigned(x) * 73856093u ^ unsigned(y) * 19349663u ^ which * 83492791u;
    mixed = (mixed ^ mixed >> 13) * 1274126177u;
    return float(mixed >> 8 & 0xffff) / 65535;
}

void SeaGlints::draw(Painter& painter) {
    Rect seen = painter.visible();
    Painter::Look look = painter.look();
    float alpha = look.color.a;
    for (int y = int(std::floor(seen.min.y / apart)); float(y) * apart < seen.max().y; ++y)
        for (int x = int(std::floor(seen.min.x / apart)); float(x) * apart < seen.max().x; ++x) {
            float turn = float(std::fmod(frame.time / double(seconds) + double(hashed(x, y, 0)), 1));
            float strength = 1 - std::abs(turn - 0.1f) * 10;  // it shines for a fifth of the time
            Vec2 at = Vec2{float(x) + hashed(x, y, 1), float(y) + hashed(x, y, 2)} * apart;
            Cell cell = IsoGrid::ToCell(at), beach{3, 0};
            if (strength <= 0 || !ground->IsOnWater(cell) || !ground->IsOnWater(cell - beach)) continue;
            look.color.a = alpha * strength;
            painter.look(look);
            float wide = size * (0.6f + 0.4f * strength);
            painter.picture(*sprite, Rect{at - Vec2{wide, wide} / 2, {wide, wide}});
        }
}
