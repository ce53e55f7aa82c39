#include "engine/scene/Object.h"

#include <algorithm>

#include "engine/scene/Engine.h"

// ---- the tree
Handle<Object> Object::parent() const { return inside->parent == &Engine::root() ? nullptr : inside->parent; }

void Object::setParent(Handle<Object> to, bool keepWorldPlace) {
    Object& above = to ? *to : Engine::root();
    if (inside->parent == &above) return;
    for (Object* o = &above; o; o = Engine::in(*o).parent)
        if (o == this) throw Error("putting " + name + " below itself");
    Placement before = Engine::place(*this);
    Engine::link(*this, &above);
    if (keepWorldPlace) Engine::putBack(*this, before);
    Engine::refresh(*this);
}

int Object::childCount() const { return int(inside->children.size()); }

Handle<Object> Object::child(int i) const {
    if (i < 0 || i >= childCount())
        throw Error("child " + std::to_string(i) + " of " + std::to_string(childCount()) + " on " + name);
    return inside->children[std::size_t(i)];
}

List<Handle<Object>> Object::children() const {
    List<Handle<Object>> all;
    for (Object* o : inside->children) all.add(o);
    return all;
}

static std::vector<Object*> none;
static std::vector<Object*>& siblings(const Object& o) {
    Object* parent = Engine::in(o).parent;
    return parent ? Engine::in(*parent).children : none;
}

int Object::index() const {
    auto& all = siblings(*this);
    return int(std::find(all.begin(), all.end(), this) - all.begin());
}

void Object::setIndex(int to) {
    auto& all = siblings(*this);
    if (all.empty()) return;
    int last = int(all.size()) - 1, from = index();
    to = to < 0 ? last : std::min(to, last);
    auto at = all.begin();
    if (from < to)
        std::rotate(at + from, at + from + 1, at + to + 1);
    else
        std::rotate(at + to, at + from, at + from + 1);
}

void Object::show(bool on) {
    if (inside->shown == on) return;
    inside->shown = on;
    Engine::refresh(*this);
}
bool Object::shown() const { return inside->shown; }
bool Object::active() const { return inside->active; }

// ---- searches: they leave out doomed objects, unless they begin on one
static bool passedBy(const Object& o, const Object& from) {
    return Engine::in(o).doomed && !Engine::doomed(from);
}

static Object* childNamed(const Object& of, const std::string& name, const Object& from) {
    for (Object* o : Engine::in(of).children)
        if (o->name == name && !passedBy(*o, from)) return o;
    return nullptr;
}

Handle<Object> Object::find(const std::string& path) const {
    const Object* at = this;
    for (std::size_t from = 0; at && from <= path.size();) {
        std::size_t to = std::min(path.find('/', from), path.size());
        at = childNamed(*at, path.substr(from, to - from), *this);
        from = to + 1;
    }
    return const_cast<Object*>(at);
}

// Calls f with each component of the type on `at` and below, until f returns true.
template <class F>
static bool search(Object& at, const Object& from, const Type& type, F& f) {
    ObjectInside& in = Engine::in(at);
    for (std::size_t i = 0; i < in.components.size(); ++i) {
        Component& c = *in.components[i];
        if (Engine::is(Engine::in(c).type, type) && !Engine::in(c).doomed && f(c)) return true;
    }
    for (std::size_t i = 0; i < in.children.size(); ++i)
        if (!passedBy(*in.children[i], from) && search(*in.children[i], from, type, f)) return true;
    return false;
}

AnyHandle Object::get(const Type& type) const { return Engine::component(const_cast<Object&>(*this), type); }

AnyHandle Object::above(const Type& type) const {
    for (auto* o = const_cast<Object*>(this); o; o = o->inside->parent)
        if (auto* c = Engine::component(*o, type)) return c;
    return {};
}

AnyHandle Object::below(const Type& type) const {
    AnyHandle found;
    auto take = [&found](Component& c) {
        found = c;
        return true;
    };
    search(const_cast<Object&>(*this), *this, type, take);
    return found;
}

void Object::collect(const Type& type, const Func<void(Living&)>& found) const {
    auto take = [&found](Component& c) {
        found(c);
        return false;
    };
    search(const_cast<Object&>(*this), *this, type, take);
}

AnyHandle Object::add(const Type& type) {
    Component* c = Engine::makeComponent(*this, type);
    if (inside->stage != ObjectInside::Raw) Engine::wake(*c);
    return c;
}
