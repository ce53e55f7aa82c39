#include "engine/scene/Engine.h"

#include <algorithm>
#include <cstring>
#include <map>

#include "engine/base/Map.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"

static Object* making;  // the object whose component is being constructed
static std::vector<AnyHandle> doomed;
static std::vector<Living*> graveyard;

enum { Created = 1, Enabled = 2, Started = 4, Update = 8, LateUpdate = 16, Disabled = 32, Destroyed = 64 };
template <class F>
static void callback(Component& c, unsigned which, const char* name, F f) {
    if (!(Engine::in(c).type->overrides & which)) return;
    Engine::guarded(std::string(Engine::in(c).type->name) + "." + name + " on " + c.object.name, f);
}

Component::Component() : object(*making), inside(new ComponentInside) {}
Object& Engine::root() {
    static Object* root = [] {
        Object* o = makeObject(nullptr, false);
        o->name = "scene";
        in(*o).active = true;
        return o;
    }();
    return *root;
}

struct RealObject : Object {
    RealObject() {}
};
Object* Engine::makeObject(Object* parent, bool asleep) {
    Object* o = new RealObject;
    o->inside = new ObjectInside;
    in(*o).asleep = asleep;
    if (parent) link(*o, parent);
    return o;
}
void Engine::link(Object& child, Object* parent) {
    auto& mine = in(child);
    if (mine.parent) std::erase(in(*mine.parent).children, &child);
    mine.parent = parent;
    if (parent) in(*parent).children.push_back(&child);
}
Component* Engine::makeComponent(Object& on, const Type& type) {
    if (!type.makeComponent)
        throw Error(std::string(type.name ? type.name : "?") + " is no component that can be made");
    Object* before = making;
    making = &on;
    Component* c = type.makeComponent();
    making = before;
    in(*c).type = &type;
    in(on).components.push_back(c);
    return c;
}
std::vector<Object*> Engine::walk(Object& from) {
    std::vector<Object*> all{&from};
    for (std::size_t i = 0; i < all.size(); ++i) {
        auto& kids = in(*all[i]).children;
        all.insert(all.begin() + i + 1, kids.begin(), kids.end());
    }
    return all;
}

static void setLive(Component& c) {
    auto& in = Engine::in(c);
    bool should = Engine::in(c.object).active && in.enabled && !in.doomed && in.created;
    if (should == in.live) return;
    in.live = should;
    if (should)
        callback(c, Enabled, "OnEnabled", [&] { c.OnEnabled(); });
    else {
        if (!Engine::in(c.object).active) Engine::stopRoutines(c, false);
        callback(c, Disabled, "OnDisabled", [&] { c.OnDisabled(); });
    }
}
static void mark(Object& from) {
    for (Object* o : Engine::walk(from)) {
        auto& i = Engine::in(*o);
        i.active =
            i.shown && !i.asleep && (o == &Engine::root() || (i.parent && Engine::in(*i.parent).active));
    }
}
void Engine::refresh(Object& from) {
    mark(from);
    std::vector<Handle<Component>> all;
    for (Object* o : walk(from))
        for (Component* c : in(*o).components) all.push_back(c);
    for (auto& c : all)
        if (c) setLive(*c);
}
void Engine::create(Object& from) {
    mark(from);  // searches find it while it is being created
    std::vector<Handle<Component>> all;
    for (Object* o : walk(from))
        for (Component* c : in(*o).components) all.push_back(c);
    for (auto& c : all)
        if (c && !in(*c).created) {
            in(*c).created = true;
            callback(*c, Created, "OnCreated", [&] { c->OnCreated(); });
        }
    refresh(from);
}

static void bury(Component& c) {
    auto& in = Engine::in(c);
    in.doomed = true;
    Engine::stopRoutines(c, true);
    if (in.live) {
        in.live = false;
        callback(c, Disabled, "OnDisabled", [&] { c.OnDisabled(); });
    }
    if (in.created) callback(c, Destroyed, "OnDestroyed", [&] { c.OnDestroyed(); });
    std::erase(Engine::in(c.object).components, &c);
}
void destroyNow(const AnyHandle& what) {
    Living* living = what.living();
    if (!living) return;
    if (auto* c = dynamic_cast<Component*>(living)) {
        bury(*c);
        Engine::leave(*c);
        graveyard.push_back(c);
        return;
    }
    Object& o = static_cast<Object&>(*living);
    Engine::in(o).doomed = true;
    while (!Engine::in(o).children.empty()) destroyNow(Handle<Object>(Engine::in(o).children.back()));
    while (!Engine::in(o).components.empty()) destroyNow(Handle<Component>(Engine::in(o).components.back()));
    Engine::link(o, nullptr);
    Engine::leave(o);
    graveyard.push_back(&o);
}
void destroy(const AnyHandle& what) {
    if (Living* living = what.living()) {
        if (auto* c = dynamic_cast<Component*>(living))
            Engine::in(*c).doomed = true;
        else
            for (Object* o : Engine::walk(static_cast<Object&>(*living))) Engine::in(*o).doomed = true;
        doomed.push_back(what);
    }
}

// ---- Object
Handle<Object> Object::parent() const { return inside->parent == &Engine::root() ? nullptr : inside->parent; }
void Object::setParent(Handle<Object> to, bool keep) {
    Vec2 at = keep ? world() : Vec2{};
    Engine::link(*this, to ? to.get() : &Engine::root());
    if (keep) moveWorld(at);
    Engine::refresh(*this);
}
int Object::childCount() const { return int(inside->children.size()); }
Handle<Object> Object::child(int i) const {
    if (i < 0 || i >= childCount())
        throw Error("child " + std::to_string(i) + " of " + std::to_string(childCount()) + " on " + name);
    return inside->children[i];
}
List<Handle<Object>> Object::children() const {
    List<Handle<Object>> all;
    for (Object* o : inside->children) all.add(o);
    return all;
}
int Object::index() const {
    auto& all = Engine::in(*inside->parent).children;
    return int(std::find(all.begin(), all.end(), this) - all.begin());
}
Handle<Object> Object::find(const std::string& path) const {
    const Object* at = this;
    for (std::size_t from = 0, to; from <= path.size(); from = to + 1) {
        to = std::min(path.find('/', from), path.size());
        const Object* next = nullptr;
        for (Object* o : at->inside->children)
            if (o->name == path.substr(from, to - from)) {
                next = o;
                break;
            }
        if (!(at = next)) return nullptr;
    }
    return const_cast<Object*>(at);
}
void Object::show(bool on) {
    if (inside->shown != on) {
        inside->shown = on;
        Engine::refresh(*this);
    }
}
bool Object::shown() const { return inside->shown; }
bool Object::active() const { return inside->active; }
Component* Engine::component(Object& on, const Type& type) {
    for (Component* c : in(on).components)
        if (is(in(*c).type, type) && !in(*c).doomed) return c;
    return nullptr;
}
AnyHandle Object::add(const Type& type) {
    Component* c = Engine::makeComponent(*this, type);
    Engine::in(*c).created = true;
    callback(*c, Created, "OnCreated", [&] { c->OnCreated(); });
    setLive(*c);
    return c;
}
AnyHandle Object::get(const Type& type) const { return Engine::component(const_cast<Object&>(*this), type); }
AnyHandle Object::above(const Type& type) const {
    for (auto* o = const_cast<Object*>(this); o; o = o->inside->parent)
        if (auto* c = Engine::component(*o, type)) return c;
    return {};
}
AnyHandle Object::below(const Type& type) const {
    for (Object* o : Engine::walk(const_cast<Object&>(*this)))
        if (auto* c = Engine::component(*o, type)) return c;
    return {};
}
void Object::collect(const Type& type, const Func<void(Living&)>& found) const {
    for (Object* o : Engine::walk(const_cast<Object&>(*this)))
        for (Component* c : std::vector(Engine::in(*o).components))
            if (Engine::is(Engine::in(*c).type, type)) found(*c);
}

static Vec2 span(const Object& o) {
    Object* p = Engine::in(const_cast<Object&>(o)).parent;
    return p ? p->rect().size * (o.anchorMax - o.anchorMin) : Vec2{};
}
Rect Object::rect() const {
    Vec2 s = size + span(*this);
    return {pivot * s * -1, s};
}
void Object::resize(Vec2 to) { size = to - span(*this); }
static Vec2 anchor(const Object& o) {
    Object* p = Engine::in(const_cast<Object&>(o)).parent;
    if (!p) return {};
    Rect r = p->rect();
    return r.min + r.size * (o.anchorMin + (o.anchorMax - o.anchorMin) * o.pivot);
}
Vec2 Object::local() const { return anchor(*this) + position; }
void Object::moveLocal(Vec2 to) { position = to - anchor(*this); }
Vec2 Object::toWorld(Vec2 own) const {
    Vec2 p = own * scale + local();
    return inside->parent ? inside->parent->toWorld(p) : p;
}
Vec2 Object::toOwn(Vec2 w) const {
    Vec2 p = (inside->parent ? inside->parent->toOwn(w) : w) - local();
    return {p.x / scale.x, p.y / scale.y};
}
void Object::moveWorld(Vec2 to) { moveLocal(inside->parent ? inside->parent->toOwn(to) : to); }

// ---- Component
bool Component::enabled() const { return inside->enabled; }
void Component::enable(bool on) {
    inside->enabled = on;
    setLive(*this);
}

// ---- copies
using Twins = std::map<const Living*, Living*>;
static AnyHandle twin(const AnyHandle& h, const Twins& twins) {
    auto it = twins.find(h.living());
    return it == twins.end() ? h : AnyHandle(it->second);
}
static void copyValue(void* to, const void* from, const Type& type, const Twins& twins) {
    switch (type.kind) {
        case Kind::Handle:
            *static_cast<AnyHandle*>(to) = twin(*static_cast<const AnyHandle*>(from), twins);
            break;
        case Kind::Ref: *static_cast<AnyRef*>(to) = *static_cast<const AnyRef*>(from); break;
        case Kind::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
        case Kind::Record:
            for (const Field& f : type.fields)
                copyValue(static_cast<char*>(to) + f.offset, static_cast<const char*>(from) + f.offset,
                          *f.type, twins);
            break;
        case Kind::List: {
            auto& source = *static_cast<const AnyRef*>(from);
            if (!source) {
                *static_cast<AnyRef*>(to) = {};
                break;
            }
            AnyRef fresh = AnyRef::make<ItemStore>(*type.items);
            auto &in = *static_cast<ItemStore*>(source.raw()), &out = *static_cast<ItemStore*>(fresh.raw());
            for (int i = 0; i < in.size(); ++i) copyValue(out.insert(i), in.at(i), *type.of, twins);
            *static_cast<AnyRef*>(to) = fresh;
            break;
        }
        case Kind::Event: {
            auto& in = static_cast<const AnyEvent*>(from)->bound;
            auto& out = static_cast<AnyEvent*>(to)->bound;
            out = nullptr;
            if (in) {
                out = {};
                for (auto& b : in) out.add({twin(b.target, twins), b.handler, b.argument});
            }
            break;
        }
        case Kind::Map:
        case Kind::Set: throw Error("maps in templates are not part of this sketch");
        default: std::memcpy(to, from, type.size);
    }
}
static void copyFields(Component& to, const Component& from, const Type* type, const Twins& twins) {
    for (; type; type = type->base)
        for (const Field& f : type->fields)
            copyValue(reinterpret_cast<char*>(&to) + f.offset,
                      reinterpret_cast<const char*>(&from) + f.offset, *f.type, twins);
}
static Object* copyTree(Object& from, Object* parent, bool asleep, Twins& twins) {
    Object* to = Engine::makeObject(parent, asleep);
    to->name = from.name, to->tag = from.tag, to->layer = from.layer;
    to->anchorMin = from.anchorMin, to->anchorMax = from.anchorMax, to->pivot = from.pivot,
    to->position = from.position;
    to->size = from.size, to->scale = from.scale, to->angle = from.angle;
    Engine::in(*to).shown = Engine::in(from).shown;
    twins[&from] = to;
    for (Component* c : Engine::in(from).components) {
        Component* copy = Engine::makeComponent(*to, *Engine::in(*c).type);
        Engine::in(*copy).enabled = Engine::in(*c).enabled;
        twins[c] = copy;
    }
    for (Object* o : std::vector(Engine::in(from).children)) copyTree(*o, to, asleep, twins);
    return to;
}
AnyHandle Engine::copy(Object& original, Object* parent, const Func<void(Object&)>& prepare, Living* wanted,
                       bool asleep) {
    Twins twins;
    Object* copy = copyTree(original, parent, asleep, twins);
    for (auto& [from, to] : twins)
        if (auto* c = dynamic_cast<const Component*>(from))
            copyFields(static_cast<Component&>(*to), *c, in(const_cast<Component&>(*c)).type, twins);
    AnyHandle counterpart = twins[wanted];
    if (asleep) return counterpart;
    copy->name += "(Clone)";
    prepare(*copy);
    create(*copy);
    return counterpart;
}
AnyHandle instantiate(AnyHandle original, Handle<Object> parent, const Func<void(Object&)>& prepare) {
    Living* living = original.living();
    if (!living) throw Error("instantiating a template that is none");
    auto* c = dynamic_cast<Component*>(living);
    return Engine::copy(c ? c->object : static_cast<Object&>(*living),
                        parent ? parent.get() : &Engine::root(), prepare, living, false);
}
Handle<Object> newObject(const std::string& name, Handle<Object> parent) {
    Object* o = Engine::makeObject(parent ? parent.get() : &Engine::root(), false);
    o->name = name;
    Engine::refresh(*o);
    return o;
}
AnyHandle findFirst(const Type& type) {
    for (Object* o : Engine::walk(Engine::root()))
        if (o->active() && !Engine::in(*o).doomed)
            if (auto* c = Engine::component(*o, type)) return c;
    return {};
}
Handle<Object> findActive(const std::string& path) {
    auto cut = path.find('/');
    for (Object* o : Engine::walk(Engine::root()))
        if (o->active() && !Engine::in(*o).doomed && o->name == path.substr(0, cut))
            return cut == path.npos ? o : o->find(path.substr(cut + 1));
    return nullptr;
}
Handle<Object> findTagged(const std::string& tag) {
    for (Object* o : Engine::walk(Engine::root()))
        if (o->active() && !Engine::in(*o).doomed && o->tag == tag) return o;
    return nullptr;
}
void callBound(const BoundCall& bound, void* const* arguments) {
    if (Living* target = bound.target.living()) {
        void* own[] = {bound.argument.raw(), nullptr};
        bound.handler->call(static_cast<Component&>(*target), bound.argument ? own : arguments);
    }
}

// ---- the frame
__attribute__((weak)) void runTweens();
__attribute__((weak)) void runColliders();
void runRoutines(bool afterDrawing);
void Engine::runFrame(float seconds) {
    Frame& now = Frame::current();
    ++now.count, now.seconds = now.realSeconds = seconds, now.time += seconds, now.realTime += seconds;
    auto all = [](unsigned which, auto f) {
        std::vector<Handle<Component>> list;
        for (Object* o : walk(root()))
            if (in(*o).active)
                for (Component* c : in(*o).components)
                    if (in(*c).type->overrides & which) list.push_back(c);
        for (auto& c : list)
            if (c && in(*c).live) f(*c);
    };
    all(Started, [](Component& c) {
        if (!in(c).started) {
            in(c).started = true;
            callback(c, Started, "OnStarted", [&] { c.OnStarted(); });
        }
    });
    all(Update, [](Component& c) { callback(c, Update, "OnUpdate", [&] { c.OnUpdate(); }); });
    if (runColliders) runColliders();
    runRoutines(false);
    if (runTweens) runTweens();
    all(LateUpdate, [](Component& c) { callback(c, LateUpdate, "OnLateUpdate", [&] { c.OnLateUpdate(); }); });
    runRoutines(true);
    for (auto& what : std::exchange(doomed, {})) destroyNow(what);
    for (Living* gone : std::exchange(graveyard, {})) free(*gone);
}
void Engine::endScene() {
    while (!in(root()).children.empty()) destroyNow(in(root()).children.back());
    runFrame(0);
    runFrame(0);
}
void Engine::free(Living& gone) {
    if (auto* o = dynamic_cast<Object*>(&gone))
        delete o->inside;
    else
        delete static_cast<Component&>(gone).inside;
    delete &gone;
}
std::string Engine::tree(Object& from, int depth) {
    std::string text(depth * 2, ' ');
    text += from.name + (in(from).shown ? "" : " (hidden)");
    for (Component* c : in(from).components) text += std::string(" ") + in(*c).type->name;
    text += "\n";
    for (Object* o : in(from).children) text += tree(*o, depth + 1);
    return text;
}

void keepAcrossScenes(Object& object) { Engine::in(object).kept = true; }
