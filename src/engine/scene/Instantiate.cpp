#include <cstring>

#include "engine/base/Map.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Templates.h"

// Copying of objects. Handles to something inside the copied tree refer to its counterpart in the copy.

static AnyHandle twinOf(const AnyHandle& h) {
    Living* living = h.living();
    return living && Engine::twin(*living) ? AnyHandle(Engine::twin(*living)) : h;
}

static void copyValue(void* to, const void* from, const Type& type);

static AnyRef copyItems(const AnyRef& from, const Type& type) {
    if (!from) return {};
    AnyRef fresh = newList(*type.items);
    auto &in = *static_cast<ItemStore*>(from.raw()), &out = *static_cast<ItemStore*>(fresh.raw());
    for (int i = 0; i < in.size(); ++i) copyValue(out.insert(i), in.at(i), *type.of);
    return fresh;
}

static AnyRef copyEntries(const AnyRef& from, const Type& type) {
    if (!from) return {};
    AnyRef fresh = newMap(*type.keys, *type.items);
    auto &in = *static_cast<MapStore*>(from.raw()), &out = *static_cast<MapStore*>(fresh.raw());
    for (int i = 0; i < in.keys.size(); ++i) {
        copyValue(out.keys.insert(i), in.keys.at(i), *type.key);
        void* value = out.values.insert(i);
        if (type.of) copyValue(value, in.values.at(i), *type.of);
    }
    return fresh;
}

// Copies the calls bound in a template, but not the listeners that code has added.
static List<BoundCall> copyCalls(const List<BoundCall>& from) {
    if (!from) return nullptr;
    List<BoundCall> calls;
    for (const BoundCall& call : from) calls.add({twinOf(call.target), call.handler, call.argument});
    return calls;
}

static void copyFields(void* to, const void* from, const Type& type) {
    for (const Field& f : type.fields)
        copyValue(static_cast<char*>(to) + f.offset, static_cast<const char*>(from) + f.offset, *f.type);
}

static void copyValue(void* to, const void* from, const Type& type) {
    auto ref = [](auto* p) -> auto& { return *static_cast<AnyRef*>(const_cast<void*>(p)); };
    switch (type.kind) {
        case Kind::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); return;
        case Kind::Handle:
            *static_cast<AnyHandle*>(to) = twinOf(*static_cast<const AnyHandle*>(from));
            return;
        case Kind::Ref: ref(to) = ref(from); return;
        case Kind::List: ref(to) = copyItems(ref(from), type); return;
        case Kind::Map:
        case Kind::Set: ref(to) = copyEntries(ref(from), type); return;
        case Kind::Record: copyFields(to, from, type); return;
        case Kind::Event:
            static_cast<AnyEvent*>(to)->bound = copyCalls(static_cast<const AnyEvent*>(from)->bound);
            return;
        default: std::memcpy(to, from, type.size);
    }
}

static void copyOwn(Object& to, const Object& from) {
    to.name = from.name;
    to.tag = from.tag;
    to.layer = from.layer;
    to.anchorMin = from.anchorMin;
    to.anchorMax = from.anchorMax;
    to.pivot = from.pivot;
    to.position = from.position;
    to.size = from.size;
    to.scale = from.scale;
    to.angle = from.angle;
    Engine::in(to).shown = Engine::in(from).shown;
}

Object& Copy::makeTree(Object& from, Object* parent, ObjectInside::Stage stage) {
    Object& to = *Engine::makeObject(parent, stage);
    copyOwn(to, from);
    objects.push_back({&from, &to});
    for (Component* c : Engine::in(from).components) {
        Component* copy = Engine::makeComponent(to, *Engine::in(*c).type);
        Engine::in(*copy).enabled = Engine::in(*c).enabled;
        components.push_back({c, copy});
    }
    for (Object* child : Engine::in(from).children) makeTree(*child, &to, stage);
    return to;
}

Copy::Copy(Object& original, ObjectInside::Stage stage) : made(makeTree(original, nullptr, stage)) {}

void Copy::setValues() const {
    for (auto [from, to] : objects) Engine::twin(*from) = to;
    for (auto [from, to] : components) Engine::twin(*from) = to;
    for (auto [from, to] : components)
        for (const Type* type = Engine::in(*from).type; type; type = type->base) copyFields(to, from, *type);
    for (auto [from, to] : objects) Engine::twin(*from) = nullptr;
    for (auto [from, to] : components) Engine::twin(*from) = nullptr;
}

Living& Copy::counterpart(const Living& of) const {
    if (&of == objects.front().first) return made;
    for (auto [from, to] : components)
        if (from == &of) return *to;
    throw Error("this is no part of what was copied");
}

AnyHandle instantiate(AnyHandle original, Handle<Object> parent, const Func<void(Object&)>& prepare) {
    Living* wanted = original.living();
    if (!wanted) throw Error("instantiate() got no template");
    Object& from = Engine::isComponent(*wanted) ? static_cast<Component&>(*wanted).object
                                                : static_cast<Object&>(*wanted);
    Object& below = parent ? *parent : Engine::root();
    Copy copy(from, Engine::stageBelow(below));
    copy.setValues();
    AnyHandle answer = copy.counterpart(*wanted);
    copy.made.name += "(Clone)";
    Engine::link(copy.made, &below);
    try {
        prepare(copy.made);
    } catch (...) {
        Engine::end(copy.made);
        throw;
    }
    Engine::finish(copy.made);
    return answer;
}

Handle<Object> newObject(const std::string& name, Handle<Object> parent) {
    Object& below = parent ? *parent : Engine::root();
    Object* made = Engine::makeObject(&below, Engine::stageBelow(below));
    made->name = name;
    Engine::finish(*made);
    return made;
}
