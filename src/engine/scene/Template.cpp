#include "engine/scene/Template.h"

#include <cctype>
#include <map>

#include "engine/scene/Closest.h"
#include "engine/scene/SortingLayer.h"

template <>
struct Describe<Name> {  // sets the text only: templates aren't in the index for searches
    static constexpr Type type() { return {Kind::Text, sizeof(Name)}; }
};
FIELDS(Object, tag, layer, anchorMin, anchorMax, pivot, position, size, scale, angle)
NAMES(Layer, Default, NoTouch, UI, FarmDrag, FarmLayer, SocialFarmLayer, DecoLayer, DecoCollisionLayer,
      RenderTextureCharacters, Page1, Page2, Page3, Page4, Page5)
NAMES(SortingLayer, GroundLayer, GroundLayer1, DecoLayer, Default, MoveLayer, MoveLayer1)

static const Type* componentType(const std::string& name) {
    static const std::map<std::string, const Type*> all = [] {
        std::map<std::string, const Type*> types;
        for (const Type* t = componentTypes(); t; t = t->next) types[t->name] = t;
        return types;
    }();
    auto at = all.find(name);
    return at == all.end() ? nullptr : at->second;
}
static std::string likeComponent(const std::string& name) {
    Closest closest(name);
    for (const Type* t = componentTypes(); t; t = t->next) closest.consider(t->name);
    return closest.hint();
}

Template::Template(const std::string& of, const ContentIndex::Definition& from)
    : ValueReader(from.file), name(of), text(from.read()) {}

// ---- the tree
void Template::makeTree() {
    top = make(name, nullptr, text);
    describe(*top, text);
}

Object* Template::make(const std::string& childName, Object* parent, const Yaml& from) {
    Object* made;
    if (const Yaml* base = from.find("extends")) {
        Template* original = templateTree(base->text);
        if (!original) fail(*base, "there is no template " + base->text);
        bases.push_back({*original, Copy(original->object(), ObjectInside::Asleep)});
        made = &bases.back().copy.made;
        if (parent) Engine::link(*made, parent);
    } else
        made = Engine::makeObject(parent, ObjectInside::Asleep);
    made->name = childName;
    return made;
}

// Lower-case keys are the object's own data, capitalised ones its components, /Name is what is below it.
void Template::describe(Object& o, const Yaml& from) {
    if (from.kind != Yaml::Mapping && !from.empty()) fail(from, "an object is a mapping of what it has");
    for (std::size_t i = 0; i + 1 < from.items.size(); i += 2) {
        const Yaml &key = from.items[i], &value = from.items[i + 1];
        if (key.text == "extends") continue;
        if (key.text.starts_with('/'))
            describeBelow(o, key, value);
        else if (std::isupper(static_cast<unsigned char>(key.text[0])))
            describeComponents(o, key, value);
        else if (key.text == "hidden")
            setHidden(o, value);
        else if (key.text == "anchor")
            setAnchor(o, value);
        else if (key.text == "before")
            setBefore(o, value);
        else
            setField(&o, typeOf<Object>, key, value);
    }
}

void Template::describeBelow(Object& o, const Yaml& path, const Yaml& from) {
    std::size_t slash = path.text.rfind('/');
    Object* parent = slash ? at(o, path, path.text.substr(0, slash)) : &o;
    std::string childName = path.text.substr(slash + 1);
    Object* child = parent->find(childName).get();
    if (child && from.find("extends"))
        fail(path, childName + " is already there, so it can't extend something else");
    describe(child ? *child : *make(childName, parent, from), from);
}

// A list of values makes as many components of that type.
void Template::describeComponents(Object& o, const Yaml& key, const Yaml& from) {
    const Type* type = componentType(key.text);
    if (!type) fail(key, "there is no component " + key.text + likeComponent(key.text));
    if (!type->makeComponent) fail(key, key.text + " is only a base of components");
    if (from.kind == Yaml::Sequence) {
        for (const Yaml& each : from.items) describeComponent(o, *Engine::makeComponent(o, *type), each);
        return;
    }
    Component* c = Engine::component(o, *type);
    describeComponent(o, c ? *c : *Engine::makeComponent(o, *type), from);
}
void Template::describeComponent(Object& o, Component& c, const Yaml& from) {
    if (const Yaml* enabled = from.find("enabled")) set(&Engine::in(c).enabled, typeOf<bool>, *enabled);
    if (!from.empty()) later.push_back({&o, &c, &from});
}

void Template::setHidden(Object& o, const Yaml& from) {
    bool isHidden = false;
    set(&isHidden, typeOf<bool>, from);
    Engine::in(o).shown = !isHidden;
}

void Template::setAnchor(Object& o, const Yaml& from) {
    if (from.text == "Fill") {
        o.anchorMin = {0, 0};
        o.anchorMax = {1, 1};
        o.size = {};
        return;
    }
    static const char *rows[] = {"Bottom", "Middle", "Top"}, *columns[] = {"Left", "Center", "Right"};
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            if (from.text == std::string(rows[y]) + columns[x]) {
                o.anchorMin = o.anchorMax = o.pivot = {float(x) / 2, float(y) / 2};
                return;
            }
    fail(from, "'" + from.text + "' is no anchor like TopLeft, MiddleCenter or Fill");
}

// `before` puts an object before one of its siblings; otherwise, what is added to a template comes last.
void Template::setBefore(Object& o, const Yaml& from) {
    Object* parent = Engine::in(o).parent;
    Object* next = parent ? parent->find(from.text).get() : nullptr;
    if (!next || next == &o || Engine::in(*next).parent != parent)
        fail(from, "beside " + o.name + " there is no " + from.text);
    o.setIndex(next->index() - (o.index() < next->index()));
}

// ---- the values
void Template::setValues() {
    if (!std::exchange(complete, true)) {
        try {
            setAll();
        } catch (const std::exception& e) {
            mistake = e.what();
        }
        bases.clear();
        later.clear();
        text = {};
    }
    if (!mistake.empty()) throw Error(mistake);
}

void Template::setAll() {
    for (Base& base : bases) {
        base.from.setValues();
        base.copy.setValues();
    }
    for (const Values& values : later) setComponentValues(values);
}

void Template::setComponentValues(const Values& v) {
    if (v.from->kind != Yaml::Mapping) fail(*v.from, "a component is a mapping of its fields");
    current = v.on;
    for (std::size_t i = 0; i < v.from->items.size(); i += 2)
        if (v.from->items[i].text != "enabled")
            setField(v.component, *Engine::in(*v.component).type, v.from->items[i], v.from->items[i + 1]);
}

// Paths: /Window/Ok is below, ../Title beside, . the object itself.
Object* Template::at(Object& from, const Yaml& place, const std::string& path) const {
    Object* at = &from;
    for (std::size_t begin = 0; begin < path.size();) {
        std::size_t end = std::min(path.find('/', begin), path.size());
        std::string step = path.substr(begin, end - begin);
        begin = end + 1;
        if (step.empty() || step == ".") continue;
        Object* next = step == ".." ? Engine::in(*at).parent : at->find(step).get();
        if (!next) {
            std::vector<std::string> names;
            for (Object* o : Engine::in(*at).children) names.push_back(o->name);
            fail(place,
                 "there is no " + path + " from " + from.name + "; " + at->name + " has " + oneOf(names));
        }
        at = next;
    }
    return at;
}

static bool isPath(const std::string& text) { return text[0] == '/' || text[0] == '.'; }

void Template::setHandle(AnyHandle& to, const Type& type, const Yaml& from) {
    Object* found = nullptr;
    if (isPath(from.text))
        found = at(*current, from, from.text);
    else if (Template* other = templateTree(from.text))
        found = &other->object();
    else
        fail(from, "there is no template " + from.text + "; what is below is written /" + from.text);
    if (&type == &typeOf<Object>) {
        to = found;
        return;
    }
    Component* c = Engine::component(*found, type);
    if (!c) fail(from, from.text + " has no " + nameOf(type));
    to = c;
}

// ---- calls: `UiOkPopup.Close`, `Tabs.Show(3)`, `{ ../Tabs: Tabs.Show(3) }`, or a list of them
void Template::setEvent(AnyEvent& to, const Type& type, const Yaml& from) {
    to.bound = {};
    addCalls(to.bound, *current, type, from);
}

void Template::addCalls(List<BoundCall>& calls, Object& nearest, const Type& event, const Yaml& from) {
    if (from.kind == Yaml::Sequence)
        for (const Yaml& each : from.items) addCalls(calls, nearest, event, each);
    else if (from.kind == Yaml::Mapping)
        for (std::size_t i = 0; i < from.items.size(); i += 2)
            addCalls(calls, *at(nearest, from.items[i], from.items[i].text), event, from.items[i + 1]);
    else if (!from.empty())
        calls.add(call(nearest, event, from));
}

static const Handler* findHandler(const Type& type, const std::string& name,
                                  std::vector<std::string>& others) {
    for (const Type* t = &type; t; t = t->base)
        for (const Handler& h : t->handlers) {
            if (name == h.name) return &h;
            others.push_back(h.name);
        }
    return nullptr;
}

// The component is looked for on the object and upwards.
BoundCall Template::call(Object& nearest, const Type& event, const Yaml& from) {
    std::size_t open = std::min(from.text.find('('), from.text.size()), dot = from.text.find('.');
    const Type* type = dot < open ? componentType(from.text.substr(0, dot)) : nullptr;
    if (!type)
        fail(from, "'" + from.text + "' is no Component.Method" + likeComponent(from.text.substr(0, dot)));
    Component* target = nullptr;
    for (Object* o = &nearest; o && !target; o = Engine::in(*o).parent) target = Engine::component(*o, *type);
    if (!target) fail(from, "neither " + nearest.name + " nor anything above it has a " + type->name);

    std::vector<std::string> others;
    std::string method = from.text.substr(dot + 1, open - dot - 1);
    const Handler* handler = findHandler(*Engine::in(*target).type, method, others);
    if (!handler)
        fail(from, std::string(type->name) + " has no handler " + method + "; it has " + oneOf(others));
    if (open < from.text.size())
        return {target, handler, argument(*handler, from, from.text.substr(open + 1))};
    for (int i = 0; handler->takes[i]; ++i)
        if (!event.arguments[i] || event.arguments[i] != handler->takes[i])
            fail(from, from.text + " wants other arguments than the event has");
    return {target, handler, {}};
}

AnyRef Template::argument(const Handler& handler, const Yaml& from, const std::string& rest) {
    if (!rest.ends_with(')')) fail(from, "'" + from.text + "' lacks its closing bracket");
    const Type* type = handler.takes[0];
    if (!type || handler.takes[1]) fail(from, std::string(handler.name) + " takes no single argument");
    AnyRef value = type->kind == Kind::Text  ? AnyRef::make<std::string>()
                   : type->kind == Kind::Ref ? AnyRef::make<AnyRef>()
                                             : AnyRef::make<std::int64_t>(0);
    if (type->kind > Kind::Ref || type->kind == Kind::Record)
        fail(from, std::string(handler.name) + " takes a " + nameOf(*type) + ", which can't be written here");
    set(value.raw(), *type, Yaml{.text = rest.substr(0, rest.size() - 1), .line = from.line});
    return value;
}
