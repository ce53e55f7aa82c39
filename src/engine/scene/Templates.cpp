#include "engine/scene/Templates.h"

#include <yaml.h>

#include <cstring>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/base/Color.h"
#include "engine/scene/Engine.h"
#include "engine/scene/SortingLayer.h"

FIELDS(Vec2, x, y)
FIELDS(Color, r, g, b, a)
FIELDS(Object, tag, layer, anchorMin, anchorMax, pivot, position, size, scale, angle)
NAMES(Layer, Default, NoTouch, UI, FarmDrag, FarmLayer, SocialFarmLayer, DecoLayer, DecoCollisionLayer)
NAMES(SortingLayer, GroundLayer, GroundLayer1, DecoLayer, Default, MoveLayer, MoveLayer1)

struct Node {
    enum { Scalar, Sequence, Mapping } kind = Scalar;
    std::string text = {};
    std::vector<Node> items = {};  // of a mapping: key, value, key, value
    std::size_t line = 0;
    const Node* find(const char* key) const {
        for (std::size_t i = 0; kind == Mapping && i < items.size(); i += 2)
            if (items[i].text == key) return &items[i + 1];
        return nullptr;
    }
};
static Node convert(yaml_document_t& doc, int id) {
    yaml_node_t* n = yaml_document_get_node(&doc, id);
    Node node{.line = n->start_mark.line + 1};
    if (n->type == YAML_SCALAR_NODE)
        node.text.assign(reinterpret_cast<char*>(n->data.scalar.value), n->data.scalar.length);
    if (n->type == YAML_SEQUENCE_NODE) {
        node.kind = Node::Sequence;
        for (auto* i = n->data.sequence.items.start; i < n->data.sequence.items.top; ++i)
            node.items.push_back(convert(doc, *i));
    }
    if (n->type == YAML_MAPPING_NODE) {
        node.kind = Node::Mapping;
        for (auto* p = n->data.mapping.pairs.start; p < n->data.mapping.pairs.top; ++p)
            node.items.push_back(convert(doc, p->key)), node.items.push_back(convert(doc, p->value));
    }
    return node;
}

struct Definition {
    Node node;
    std::string file;
    Handle<Object> made;
};
static std::map<std::string, Definition>& definitions() {
    static std::map<std::string, Definition> all;
    return all;
}

void Engine::loadTemplates(const std::string& file) {
    std::ifstream in(file);
    std::stringstream text;
    text << in.rdbuf();
    std::string s = text.str();
    yaml_parser_t parser;
    yaml_document_t doc;
    yaml_parser_initialize(&parser);
    yaml_parser_set_input_string(&parser, reinterpret_cast<const unsigned char*>(s.data()), s.size());
    if (!yaml_parser_load(&parser, &doc))
        throw Error(file + ":" + std::to_string(parser.problem_mark.line + 1) + ": " + parser.problem);
    Node all = convert(doc, 1);
    for (std::size_t i = 0; i < all.items.size(); i += 2)
        definitions()[all.items[i].text] = {all.items[i + 1], file, nullptr};
    yaml_document_delete(&doc);
    yaml_parser_delete(&parser);
}

// One template being made.
struct Builder {
    const std::string& file;

    [[noreturn]] void fail(const Node& at, const std::string& what) {
        throw Error(file + ":" + std::to_string(at.line) + ": " + what);
    }
    static std::string nameOf(const Type& t) { return t.name ? t.name : t.of ? nameOf(*t.of) : "?"; }
    static const Type* componentType(const std::string& name) {
        for (Type* t = componentTypes(); t; t = t->next)
            if (name == t->name) return t;
        return nullptr;
    }

    Object* resolve(Object& from, const Node& node, const std::string& path) {
        Object* at = &from;
        std::string rest = path == "." ? "" : path;
        for (; at && rest.starts_with(".."); rest.erase(0, 2 + (rest.size() > 2)))
            at = Engine::in(*at).parent;
        if (at && !rest.empty()) at = at->find(rest.substr(rest[0] == '/')).get();
        if (!at) fail(node, "there is no " + path + " from " + from.name);
        return at;
    }
    Living* reference(Object& from, const Node& node, const Type& wanted) {
        std::string t = node.text;
        Object* at = t[0] == '/' || t[0] == '.' ? resolve(from, node, t) : findTemplate(t).get();
        if (!at) fail(node, "there is no template " + t);
        if (&wanted == &typeOf<Object>) return at;
        Component* c = Engine::component(*at, wanted);
        if (!c) fail(node, t + " has no " + nameOf(wanted));
        return c;
    }
    BoundCall handler(Object& from, const Node& node, const Type& event) {
        std::string t = node.text, argument;
        bool hasArgument = t.back() == ')';
        if (hasArgument)
            argument = t.substr(t.find('(') + 1, t.size() - t.find('(') - 2), t.resize(t.find('('));
        Object* at = &from;
        if (auto colon = t.find(": "); colon != t.npos)
            at = resolve(from, node, t.substr(0, colon)), t = t.substr(colon + 2);
        auto dot = t.find('.');
        const Type* type = dot == t.npos ? nullptr : componentType(t.substr(0, dot));
        if (!type) fail(node, t + " is no Component.Method");
        Living* target = nullptr;
        for (Object* o = at; o && !target; o = Engine::in(*o).parent) target = Engine::component(*o, *type);
        if (!target) fail(node, "neither " + at->name + " nor anything above it has a " + type->name);
        for (const Type* k = type; k; k = k->base)
            for (const Handler& h : k->handlers)
                if (t.substr(dot + 1) == h.name) {
                    AnyRef value;
                    if (hasArgument) {
                        if (!h.takes[0] || h.takes[1]) fail(node, t + " takes no single argument");
                        value = h.takes[0]->kind == Kind::Text ? AnyRef::make<std::string>()
                                                               : AnyRef::make<std::int64_t>(0);
                        Node n{.text = argument, .line = node.line};
                        set(from, n, value.raw(), *h.takes[0]);
                    } else
                        for (int i = 0; h.takes[i]; ++i)
                            if (!event.arguments[i] || event.arguments[i] != h.takes[i])
                                fail(node, t + " wants other arguments than the event has");
                    return {target, &h, value};
                }
        fail(node, std::string(type->name) + " has no handler " + t.substr(dot + 1));
    }
    void set(Object& from, const Node& node, void* to, const Type& type) {
        const std::string& t = node.text;
        char* end = nullptr;
        auto whole = [&] {
            long long n = std::strtoll(t.c_str(), &end, 10);
            if (t.empty() || *end) fail(node, "'" + t + "' is no whole number");
            return n;
        };
        auto real = [&] {
            double n = std::strtod(t.c_str(), &end);
            if (t.empty() || *end) fail(node, "'" + t + "' is no number");
            return n;
        };
        switch (type.kind) {
            case Kind::Bool:
                if (t != "true" && t != "false") fail(node, "'" + t + "' is neither true nor false");
                *static_cast<bool*>(to) = t == "true";
                return;
            case Kind::Int: *static_cast<int*>(to) = int(whole()); return;
            case Kind::Long: *static_cast<std::int64_t*>(to) = whole(); return;
            case Kind::Float: *static_cast<float*>(to) = float(real()); return;
            case Kind::Double: *static_cast<double*>(to) = real(); return;
            case Kind::Text: *static_cast<std::string*>(to) = t; return;
            case Kind::Enum:
                for (const EnumName& n : type.names)
                    if (t == n.name) {
                        std::memcpy(to, &n.value, type.size);
                        return;
                    }
                fail(node, "'" + t + "' is no " + nameOf(type));
            case Kind::Handle: *static_cast<AnyHandle*>(to) = reference(from, node, *type.of); return;
            case Kind::Ref:
                if (node.kind == Node::Scalar) {
                    AnyRef found = findAsset(*type.of, t);
                    if (!found) fail(node, "there is no " + nameOf(*type.of) + " '" + t + "'");
                    *static_cast<AnyRef*>(to) = found;
                    return;
                }
                *static_cast<AnyRef*>(to) = type.of->makeRecord();
                set(from, node, static_cast<AnyRef*>(to)->raw(), *type.of);
                return;
            case Kind::List: {
                *static_cast<AnyRef*>(to) = AnyRef::make<ItemStore>(*type.items);
                auto& list = *static_cast<ItemStore*>(static_cast<AnyRef*>(to)->raw());
                if (node.kind == Node::Sequence)
                    for (const Node& n : node.items) set(from, n, list.insert(list.size()), *type.of);
                else
                    set(from, node, list.insert(0), *type.of);
                return;
            }
            case Kind::Event: {
                auto& bound = static_cast<AnyEvent*>(to)->bound = {};
                if (node.kind == Node::Sequence)
                    for (const Node& n : node.items) bound.add(handler(from, n, type));
                else
                    bound.add(handler(from, node, type));
                return;
            }
            case Kind::Record:
                if (node.kind == Node::Sequence) {
                    if (node.items.size() > type.fields.size)
                        fail(node, "too many values for a " + nameOf(type));
                    for (std::size_t i = 0; i < node.items.size(); ++i)
                        set(from, node.items[i], static_cast<char*>(to) + type.fields.first[i].offset,
                            *type.fields.first[i].type);
                    return;
                }
                if (&type == &typeOf<Color> && node.kind == Node::Scalar) {
                    unsigned long n = std::strtoul(t.c_str(), &end, 16);
                    if (*end || (t.size() != 6 && t.size() != 8))
                        fail(node, "'" + t + "' is no colour like ff8800");
                    if (t.size() == 6) n = n << 8 | 255;
                    *static_cast<Color*>(to) = {(n >> 24) / 255.f, (n >> 16 & 255) / 255.f,
                                                (n >> 8 & 255) / 255.f, (n & 255) / 255.f};
                    return;
                }
                if (node.kind != Node::Mapping)
                    fail(node, "a " + nameOf(type) + " is a mapping of its fields");
                for (std::size_t i = 0; i < node.items.size(); i += 2)
                    setField(from, node.items[i], node.items[i + 1], to, type);
                return;
            default: fail(node, "templates can't set this");
        }
    }
    void setField(Object& from, const Node& key, const Node& value, void* on, const Type& type) {
        std::string known;
        for (const Type* t = &type; t; t = t->base)
            for (const Field& f : t->fields) {
                if (key.text == f.name) return set(from, value, static_cast<char*>(on) + f.offset, *f.type);
                known += std::string(known.empty() ? "" : ", ") + f.name;
            }
        fail(key, nameOf(type) + " has no field " + key.text + "; it has " + known);
    }

    struct Later {
        Object* on;
        Component* component;
        const Node* values;
    };
    std::vector<Later> later;  // fields refer to anything in the tree, so they come last

    void build(Object& o, const Node& node) {
        for (std::size_t i = 0; i < node.items.size(); i += 2) {
            const Node &key = node.items[i], &value = node.items[i + 1];
            const std::string& k = key.text;
            if (k == "extends") continue;
            if (k[0] == '/') {
                auto slash = k.rfind('/');
                Object* parent = slash ? o.find(k.substr(1, slash - 1)).get() : &o;
                if (!parent) fail(key, "there is no " + k.substr(0, slash) + " here");
                Object* child = parent->find(k.substr(slash + 1)).get();
                if (!child) child = make(value, k.substr(slash + 1), parent);
                build(*child, value);
            } else if (std::isupper(k[0])) {
                const Type* type = componentType(k);
                if (!type) fail(key, "there is no component " + k);
                if (value.kind == Node::Sequence)
                    for (const Node& each : value.items)
                        later.push_back({&o, Engine::makeComponent(o, *type), &each});
                else {
                    Component* c = Engine::component(o, *type);
                    later.push_back({&o, c ? c : Engine::makeComponent(o, *type), &value});
                }
            } else if (k == "hidden")
                o.show(value.text != "true");
            else if (k == "anchor")
                anchor(o, value);
            else
                setField(o, key, value, &o, typeOf<Object>);
        }
    }
    void anchor(Object& o, const Node& value) {
        if (value.text == "Fill") {
            o.anchorMin = {0, 0}, o.anchorMax = {1, 1}, o.size = {};
            return;
        }
        static const char *rows[] = {"Bottom", "Middle", "Top"}, *columns[] = {"Left", "Center", "Right"};
        for (int y = 0; y < 3; ++y)
            for (int x = 0; x < 3; ++x)
                if (value.text == std::string(rows[y]) + columns[x]) {
                    o.anchorMin = o.anchorMax = o.pivot = {x / 2.f, y / 2.f};
                    return;
                }
        fail(value, "'" + value.text + "' is no anchor like TopLeft, MiddleCenter or Fill");
    }
    Object* make(const Node& node, const std::string& name, Object* parent) {
        Object* made;
        if (const Node* base = node.find("extends")) {
            Handle<Object> original = findTemplate(base->text);
            if (!original) fail(*base, "there is no template " + base->text);
            made = static_cast<Object*>(Engine::copy(*original, parent, {}, original.get(), true).living());
        } else
            made = Engine::makeObject(parent, true);
        made->name = name;
        return made;
    }
    void finish() {
        for (auto& l : later)
            for (std::size_t i = 0; i < l.values->items.size(); i += 2)
                setField(*l.on, l.values->items[i], l.values->items[i + 1], l.component,
                         *Engine::in(*l.component).type);
    }
};

Handle<Object> findTemplate(const std::string& name) {
    auto it = definitions().find(name);
    if (it == definitions().end()) return nullptr;
    Definition& d = it->second;
    if (!d.made) {
        Object* root = Builder{d.file, {}}.make(d.node, name, nullptr);
        Builder builder{d.file, {}};
        builder.build(*root, d.node);
        builder.finish();
        d.made = root;
    }
    return d.made;
}

// Named things: in the real engine their values come from content, and an unknown name is none.
AnyRef findAsset(const Type& type, const std::string& name) {
    static std::map<std::pair<const Type*, std::string>, AnyRef> all;
    AnyRef& asset = all[{&type, name}];
    if (!asset && type.makeRecord && name.find("missing") == name.npos) asset = type.makeRecord();
    return asset;
}
