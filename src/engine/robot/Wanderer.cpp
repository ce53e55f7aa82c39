#include "engine/robot/Wanderer.h"

#include <algorithm>
#include <vector>

#include "engine/base/List.h"
#include "engine/base/Random.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"
#include "engine/touch/TouchInput.h"

// Tools for developers are left alone: they can change what no player can.
static bool isTool(Handle<Object> object) {
    while (object && object->tag != "Tools") object = object->parent();
    return bool(object);
}

static bool isWithin(Handle<Object> object, const Handle<Object>& outer) {
    while (object && object != outer) object = object->parent();
    return object == outer;
}

// Looks at a random point in each cell of a grid on the screen. An object is listed at most `mostPlaces`
// times, so that a large one like the farm's ground doesn't crowd out the small buttons.
static List<Wanderer::Step> choices() {
    constexpr int columns = 9, rows = 16, mostPlaces = 4;
    List<Wanderer::Step> found;
    std::vector<Handle<Object>> known;
    Vec2 part{screenSize().x / columns, screenSize().y / rows};
    List<int> parts;
    for (int i = 0; i < columns * rows; ++i) parts.add(i);
    shuffle(parts);
    for (int i : parts) {
        int column = i % columns, row = i / columns;
        Vec2 at{(float(column) + randomFloat(0, 1)) * part.x, (float(row) + randomFloat(0, 1)) * part.y};
        Handle<Object> touched = touchedAt(at), taker = takerOf(Touchable::Click, touched);
        Handle<Object> dragged = takerOf(Touchable::Drag, touched);
        bool isToDrag = dragged && dragged != taker && isWithin(dragged, taker);  // such as a seed
        if (isToDrag) taker = dragged;
        if (!taker || std::count(known.begin(), known.end(), taker) == mostPlaces || isTool(taker)) continue;
        known.push_back(taker);
        found.add(
            {at, at, taker->parent() ? taker->parent()->name + "/" + taker->name : taker->name, isToDrag});
    }
    return found;
}

Wanderer::Step Wanderer::next() {
    constexpr int tapsForEachDrag = 5;
    auto anywhere = [] { return Vec2{randomFloat(0, screenSize().x), randomFloat(0, screenSize().y)}; };
    List<Step> all = choices();
    Step step = all.size() ? all[randomInt(0, all.size())] : Step{anywhere(), {}, "nothing"};
    if (!step.isToDrag && randomInt(0, tapsForEachDrag + 1))
        step.to = step.from;
    else  // seeds belong on fields, and food in front of animals
        step.to = all.size() && randomInt(0, 2) ? all[randomInt(0, all.size())].from : anywhere();
    return step;
}
