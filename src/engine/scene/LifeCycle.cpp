#include <algorithm>
#include <utility>

#include "engine/scene/Callback.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameCalls.h"
#include "engine/scene/SceneIndex.h"

// Creation and destruction of objects and components.

using Components = std::vector<Component*>;
static std::vector<AnyHandle> doomed;  // by `destroy`; ended at the end of the frame
static std::vector<Living*> gone;      // freed at the end of the frame, since their methods may still run

// ---- the tree
// Every object is one of these. Object itself only has a pointer to `data`, which game code doesn't see.
struct RealObject : Object {
    ObjectInside data;
};

Object& Engine::root() {
    static Object& root = [&]() -> Object& {
        Object* o = makeObject(nullptr, ObjectInside::Awake);
        o->name = "scene";
        o->size = {720, 1280};
        in(*o).active = true;
        return *o;
    }();
    return root;
}

Object* Engine::makeObject(Object* parent, ObjectInside::Stage stage) {
    auto* o = new RealObject;
    o->inside = &o->data;
    o->data.stage = stage;
    if (parent) link(*o, parent);
    return o;
}

void Engine::link(Object& child, Object* parent) {
    if (parent && in(*parent).stage >= ObjectInside::Ending)
        throw Error("putting " + child.name + " below " + parent->name + ", which is being destroyed");
    if (Object* before = std::exchange(in(child).parent, parent)) {
        auto& siblings = in(*before).children;  // searched from the end, since it mostly is one of the last
        auto at = std::find(siblings.rbegin(), siblings.rend(), &child);
        siblings.erase(std::next(at).base());
    }
    if (parent) in(*parent).children.push_back(&child);
}

ObjectInside::Stage Engine::stageBelow(const Object& parent) {
    if (in(parent).stage >= ObjectInside::Ending)
        throw Error("making something below " + parent.name + ", which is being destroyed");
    return in(parent).stage == ObjectInside::Asleep ? ObjectInside::Asleep : ObjectInside::Raw;
}
void Engine::finish(Object& made) {
    const Object* parent = in(made).parent;
    if (!parent || in(*parent).stage == ObjectInside::Awake) wake(made);
}

static void gather(Object& from, std::vector<Object*>& all) {
    all.push_back(&from);
    for (Object* child : Engine::in(from).children) gather(*child, all);
}
std::vector<Object*> Engine::walk(Object& from) {
    std::vector<Object*> all;
    gather(from, all);
    return all;
}
static Components componentsOf(const std::vector<Object*>& objects) {
    Components all;
    for (Object* o : objects) {
        auto& own = Engine::in(*o).components;
        all.insert(all.end(), own.begin(), own.end());
    }
    return all;
}

// ---- active or not
static bool shouldBeActive(const Object& o) {
    const ObjectInside& in = Engine::in(o);
    return in.shown && in.stage == ObjectInside::Awake && in.parent && Engine::in(*in.parent).active;
}

// Leaves out hidden children: they are inactive, whatever happens above them.
static void setActive(Object& o, bool active, Components& touched) {
    ObjectInside& in = Engine::in(o);
    in.active = active;
    touched.insert(touched.end(), in.components.begin(), in.components.end());
    for (Object* child : in.children)
        if (Engine::in(*child).shown) setActive(*child, active, touched);
}

void Engine::refresh(Object& object) {
    bool active = shouldBeActive(object);
    if (active == in(object).active) return;
    Components touched;
    setActive(object, active, touched);
    for (Component* c : touched) refresh(*c);
}

static void setLive(Component& c, bool live) {
    ComponentInside& in = Engine::in(c);
    in.live = live;
    if (live) {
        FrameCalls::add(c);
        Callback::Enabled(c);
    } else {
        // The routines of a component that is only disabled go on.
        if (!Engine::in(c.object).active) Engine::stopRoutines(c, in.gone);
        Callback::Disabled(c);
    }
}
void Engine::refresh(Component& c) {
    const ComponentInside& i = in(c);
    bool live = in(c.object).active && i.enabled && i.created && !i.gone;
    // What is about to be destroyed doesn't become live any more.
    if (live == i.live || (live && (i.doomed || doomed(c.object)))) return;
    setLive(c, live);
}

// ---- the beginning
static void create(Component& c) {
    if (Engine::in(c).created || Engine::in(c).gone) return;
    Engine::in(c).created = true;
    Callback::Created(c);
}

void Engine::wake(Object& made) {
    std::vector<Object*> objects = walk(made);
    std::erase_if(objects, [](Object* o) { return in(*o).stage != ObjectInside::Raw; });
    Components components = componentsOf(objects), touched;
    for (Object* o : objects) {
        in(*o).stage = ObjectInside::Awake;
        SceneIndex::add(*o);
    }
    for (Component* c : components) SceneIndex::add(*c);
    if (shouldBeActive(made)) setActive(made, true, touched);  // first, so that searches in OnCreated find it
    for (Component* c : components) create(*c);
    for (Component* c : components) refresh(*c);
}

void Engine::wake(Component& made) {
    if (in(made.object).stage == ObjectInside::Asleep) return;
    SceneIndex::add(made);
    create(made);
    refresh(made);
}

// ---- the end
bool Engine::doomed(const Object& object) {
    for (const Object* o = &object; o; o = in(*o).parent)
        if (in(*o).doomed) return true;
    return false;
}

void destroy(const AnyHandle& what) {
    Living* living = what.living();
    if (!living) return;
    bool& mark = Engine::isComponent(*living) ? Engine::in(static_cast<Component&>(*living)).doomed
                                              : Engine::in(static_cast<Object&>(*living)).doomed;
    if (!std::exchange(mark, true)) doomed.push_back(what);
}

void destroyNow(const AnyHandle& what) {
    Living* living = what.living();
    if (!living) return;
    if (Engine::isComponent(*living))
        Engine::end(static_cast<Component&>(*living));
    else
        Engine::end(static_cast<Object&>(*living));
}

static void sayGoodbye(Component& c) {
    ComponentInside& in = Engine::in(c);
    if (std::exchange(in.gone, true)) return;
    in.doomed = true;
    Engine::stopRoutines(c, true);
    if (in.live) setLive(c, false);
    if (in.created) Callback::Destroyed(c);
}

void Engine::leave(Living& living) {
    living.endHandles();
    gone.push_back(&living);
}

void Engine::end(Component& c) {
    if (in(c).gone) return;  // called again by one of its last callbacks
    sayGoodbye(c);
    std::erase(in(c.object).components, &c);
    if (in(c.object).stage != ObjectInside::Asleep) SceneIndex::willGo(c);
    leave(c);
}

// The whole tree still exists while its components get their last callbacks.
void Engine::end(Object& top) {
    if (in(top).stage >= ObjectInside::Ending) return;
    std::vector<Object*> objects = walk(top);
    bool indexed = in(top).stage == ObjectInside::Awake;
    for (Object* o : objects) {
        in(*o).stage = ObjectInside::Ending;
        in(*o).active = false;
    }
    for (Component* c : componentsOf(objects)) sayGoodbye(*c);
    link(top, nullptr);
    for (Object* o : objects) {
        if (Object* other = in(*o).parent; other && in(*other).stage < ObjectInside::Ending)
            link(*o, nullptr);  // one of the last callbacks has moved it out of the tree
        for (Component* c : in(*o).components) {
            if (indexed) SceneIndex::willGo(*c);
            leave(*c);
        }
        if (indexed) SceneIndex::willGo(*o);
        in(*o).stage = ObjectInside::Gone;
        leave(*o);
    }
}

void Engine::removeDoomed() {
    for (auto& what : std::exchange(::doomed, {})) destroyNow(what);
}

void Engine::freeGone() {
    if (gone.empty()) return;
    SceneIndex::removeGone();
    FrameCalls::removeGone();
    for (Living* living : std::exchange(gone, {})) free(*living);
}
void Engine::free(Living& living) {
    if (isComponent(living)) delete static_cast<Component&>(living).inside;
    delete &living;
}
