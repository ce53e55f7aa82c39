#pragma once

#include "engine/scene/Object.h"

// Places things of one size in rows, as shops and lists show them. All count as large as the first one.
struct ObjectPlacer {
    enum class HAlign { LEFT, CENTER, RIGHT };  // of full rows, and of a shorter last row below them
    using Skip = Func<bool(const Object& item)>;

    // The rows begin at `offset` from the upper left corner of `destination`, y up. Items needn't be its
    // direct children. Those before `startIndex` keep their places; those for which `skip` is true get none.
    // Returns how many items have a place.
    static int LayoutUniformObjectsInRows(const Object& destination, Vec2 spacing, Vec2 offset, HAlign align,
                                          const List<Handle<Object>>& items, int startIndex = 0,
                                          const Skip& skip = {});
    static int CalcNumPerRow(float width, float spacing, float itemWidth);  // at least one
    static Vec2 CalcSize(const Object& item) { return item.rect().size * item.scale; }
    // Puts the item's upper left corner at `position`, seen from that of its parent.
    static void SetObjectPos(Object& item, Vec2 position);
};
