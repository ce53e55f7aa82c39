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

static Shape shapeOf(const Collider& it) {
    Placement place = Engine::place(it.object);
    Shape shape;
    if (it.outlines && it.outlines.size()) {
        for (auto& outline : it.outlines) {
            std::vector<Vec2> points;
            for (Vec2 p : outline) points.push_back(place.toWorld(p));
            shape.add(points);
        }
    } else {
        Vec2 low = place.rect.min, high = place.rect.max();
        shape.add({place.toWorld(low), place.toWorld({high.x, low.y}), place.toWorld(high),
                   place.toWorld({low.x, high.y})});
    }
    return shape;
}

template <class F>
static List<Handle<Collider>> find(Layer layer, F fits) {
    List<Handle<Collider>> found;
    for (auto& each : colliders)
        if (each->object.layer == layer && findable(*each) && fits(*each)) found.add(each);
    return found;
}

List<Handle<Collider>> Collider::meets(Layer layer) const {
    if (!Engine::in(*this).live || !findable(*this)) return {};
    Shape own = shapeOf(*this);
    return find(layer, [&](Collider& other) { return &other != this && own.meets(shapeOf(other)); });
}
List<Handle<Collider>> collidersAt(Vec2 world, Layer layer) {
    return find(layer, [&](Collider& each) { return shapeOf(each).has(world); });
}
List<Handle<Collider>> collidersIn(Rect world, Layer layer) {
    Shape area;
    Vec2 low = world.min, high = world.max();
    area.add({low, {high.x, low.y}, high, {low.x, high.y}});
    return find(layer, [&](Collider& each) { return area.meets(shapeOf(each)); });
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
            if (each && each->onMeet.heard()) tell(*each);
    }

private:
    static void tell(Collider& of) {
        Handle<Collider> me = of;
        Shape own = shapeOf(of);
        List<Handle<Collider>> before = of.met, now;
        for (auto& other : colliders)
            if (other.get() != &of && findable(*other) && own.meets(shapeOf(*other))) now.add(other);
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
