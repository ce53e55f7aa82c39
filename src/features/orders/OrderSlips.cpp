#include "features/orders/OrderSlips.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/scene/Object.h"

COMPONENT(OrderSlips, Component)
FIELDS(OrderSlips, rows, slip, margin, largest)

void OrderSlips::OnUpdate() {
    int slips = 0;
    for (int i = 0; i < object.childCount(); ++i) slips += object.child(i)->shown();
    if (slips) Fit(object.parent()->rect().size - margin, slips);
}

// Chooses the number of columns with which the slips can be largest.
void OrderSlips::Fit(Vec2 room, int slips) {
    float best = 0;
    for (int columns = slips; columns; --columns) {
        int lines = (slips + columns - 1) / columns;
        Vec2 needed = slip * Vec2{float(columns), float(lines)} +
                      rows->spacing * Vec2{float(columns - 1), float(lines - 1)};
        float scale = std::min({room.x / needed.x, room.y / needed.y, largest});
        if (scale <= best) continue;
        best = scale;
        rows->columns = columns;
    }
    object.scale = {best, best};
}
