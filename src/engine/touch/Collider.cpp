#include "engine/touch/Collider.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawnScene.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"
#include "engine/touch/Shape.h"
#include "engine/touch/Touchable.h"

COMPONENT(Collider, Component)
FIELDS(Collider, outlines, onMeet)

static std::vector<Handle<Collider>> colliders;  // those that can be found

void Collider::OnEnabled() {
    auto older = [](const Handle<Collider>& each, std::int64_t number) {
        return Engine::in(*each).number < number;
    };
    std::int64_t own = Engine::in(*this).number;
    colliders.insert(std::lower_bound(colliders.begin(), colliders.end(), own, older), this);
}
void Collider::OnDisabled() {
    std::erase_if(colliders, [this](auto& each) { return each.get() == this; });
    met = {};
}

static bool findable(const Collider& it) { return !Engine::in(it).doomed && !Engine::in(it.object).doomed; }

// A cache of placements for one search, since many colliders have the same few objects above them.
class Places {
public:
    Placement of(const Object& object) {
        const Object* parent = Engine::in(object).parent;
        return parent ? Engine::place(object, known(*parent)) : Engine::place(object);
    }

private:
    struct Known {
        const Object* object = nullptr;
        Placement place;
    };
    const Placement& known(const Object& object) {
        Known& it = all[reinterpret_cast<std::uintptr_t>(&object) / 64 % std::size(all)];
        if (it.object != &object) {
            Placement place = of(object);  // first, since it may use the same entry for another object
            it = {&object, place};
        }
        return it.place;
    }
    Known all[32];
};

// Calls f with the outlines of a collider in the world, corner by corner.
template <class F>
static void eachCorner(const Collider& it, const Placement& place, F f) {
    if (it.outlines && it.outlines.size()) {
        for (int i = 0; i < it.outlines.size(); ++i) {
            const List<Vec2>& outline = it.outlines[i];
            for (int k = 0; k < outline.size(); ++k) f(i, place.toWorld(outline[k]));
        }
    } else {
        Vec2 low = place.rect.min, high = place.rect.max();
        for (Vec2 corner : {low, Vec2{high.x, low.y}, high, Vec2{low.x, high.y}}) f(0, place.toWorld(corner));
    }
}

static Shape shapeOf(const Collider& it, const Placement& place) {
    std::vector<std::vector<Vec2>> outlines;
    eachCorner(it, place, [&](int outline, Vec2 corner) {
        outlines.resize(std::size_t(outline) + 1);
        outlines.back().push_back(corner);
    });
    return Shape(outlines);
}
static Shape shapeOf(const Collider& it) { return shapeOf(it, Engine::place(it.object)); }

// All colliders that meet `area` and for which `wanted` returns true. Most are far away, and only take the
// time to compute their bounds.
template <class F>
static List<Handle<Collider>> find(const Shape& area, F wanted) {
    List<Handle<Collider>> found;
    Places places;
    for (auto& each : colliders) {
        Collider& collider = *each;
        if (!wanted(collider) || !findable(collider)) continue;
        Placement place = places.of(collider.object);
        Box bounds;
        eachCorner(collider, place, [&](int, Vec2 corner) { bounds.add(corner); });
        if (bounds.touches(area.bounds()) && area.meets(shapeOf(collider, place))) found.add(each);
    }
    return found;
}
static List<Handle<Collider>> find(const Shape& area, Layer layer) {
    return find(area, [layer](Collider& each) { return each.object.layer == layer; });
}

List<Handle<Collider>> Collider::meets(Layer layer) const {
    if (!Engine::in(*this).live || !findable(*this)) return {};
    return find(shapeOf(*this),
                [&](Collider& other) { return &other != this && other.object.layer == layer; });
}
List<Handle<Collider>> collidersAt(Vec2 world, Layer layer) { return find(Shape({{world}}), layer); }
List<Handle<Collider>> collidersIn(Rect world, Layer layer) {
    Vec2 low = world.min, high = world.max();
    return find(Shape({{low, {high.x, low.y}, high, {low.x, high.y}}}), layer);
}

Handle<Object> surfaceAt(Vec2 screen) {
    Handle<Object> found;
    int order = 0;
    for (auto& each : colliders) {
        if (!each->object.get<Touchable>() || !findable(*each)) continue;
        Handle<Camera> camera = DrawnScene::current().cameraOf(each->object);
        if (!camera || (found && camera->order < order) || !shapeOf(*each).has(camera->toWorld(screen)))
            continue;
        found = each->object;
        order = camera->order;
    }
    return found;
}

// ---- meetings, once a frame
struct Meetings {
    static void tell() {
        for (auto& each : std::vector(colliders))
            if (each && each->onMeet.hasListeners()) tell(*each);
    }

private:
    static void tell(Collider& of) {
        Handle<Collider> me = of;
        List<Handle<Collider>> before = of.met;
        List<Handle<Collider>> now = find(shapeOf(of), [&](Collider& other) { return &other != &of; });
        of.met = now;
        for (auto& other : now) {
            bool isNew = true;
            for (auto& old : before) isNew = isNew && old != other;
            if (isNew && me && other)
                Engine::guarded("a collider of " + me->object.name, [&] { me->onMeet.raise(*other); });
        }
    }
};
static const EachFrame meetings(FrameStep::Update, Meetings::tell);
