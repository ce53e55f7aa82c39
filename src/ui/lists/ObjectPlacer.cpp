#include "ui/lists/ObjectPlacer.h"

#include <algorithm>
#include <vector>

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"

NAMES(ObjectPlacer::HAlign, LEFT, CENTER, RIGHT)

// The part of the free room that lies left of the items.
static float roomBefore(ObjectPlacer::HAlign align) { return float(align) / 2; }

int ObjectPlacer::CalcNumPerRow(float width, float spacing, float itemWidth) {
    constexpr float ROUNDING = 0.01f;  // lets items fit that are exactly as wide as the row
    return std::max(1, int((width + spacing + ROUNDING) / (itemWidth + spacing)));
}

void ObjectPlacer::SetObjectPos(Object& item, Vec2 position) {
    item.anchorMin = item.anchorMax = item.pivot = {0, 1};
    item.position = position;
}

int ObjectPlacer::LayoutUniformObjectsInRows(const Object& destination, Vec2 spacing, Vec2 offset,
                                             HAlign align, const List<Handle<Object>>& items, int startIndex,
                                             const Skip& skip) {
    std::vector<Object*> placed;
    int first = 0;  // place of the first item that moves
    for (int i = 0; i < items.size(); ++i) {
        Object& item = *items[i];
        if (!item.parent() || (skip && skip(item))) continue;
        if (i < startIndex) ++first;
        placed.push_back(&item);
    }
    if (placed.empty()) return 0;

    Vec2 step = spacing + CalcSize(*items[0]);
    float width = destination.rect().size.x;
    int perRow = CalcNumPerRow(width, spacing.x, step.x - spacing.x);
    int count = int(placed.size()), lastRow = (count - 1) / perRow;
    float padding = (width + spacing.x - float(perRow) * step.x) * roomBefore(align);
    float lastRowShift = step.x * float(perRow * (lastRow + 1) - count) * roomBefore(align);

    const Object* parent = &destination;
    Vec2 parentAt;
    // Moves whole rows, since the row that was the last before may have been shifted.
    for (int i = std::min(first / perRow, lastRow) * perRow; i < count; ++i) {
        Object& item = *placed[std::size_t(i)];
        if (item.parent().get() != parent) {
            parent = item.parent().get();
            parentAt = parent == &destination
                           ? Vec2{}
                           : RectTransformExtensions::CalcTopLeftAnchoredPosRelativeTo(*parent, destination);
        }
        int row = i / perRow;
        Vec2 at = offset + Vec2{padding + step.x * float(i % perRow), -step.y * float(row)};
        if (row == lastRow) at.x += lastRowShift;
        SetObjectPos(item, at - parentAt);
    }
    return count;
}
