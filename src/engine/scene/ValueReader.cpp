#include "engine/scene/ValueReader.h"

#include <charconv>
#include <cstdlib>
#include <cstring>

#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/scene/Assets.h"

FIELDS(Vec2, x, y)
FIELDS(Color, r, g, b, a)

std::string ValueReader::nameOf(const Type& t) {
    if (t.name) return t.name;
    static const char* const kinds[] = {"record", "bool", "int",      "int",     "float",   "float", "text",
                                        "name",   "",     "list of ", "map of ", "set of ", "",      "event"};
    const Type* inner = t.of ? t.of : t.key;
    return kinds[int(t.kind)] + (inner ? nameOf(*inner) : "");
}

std::string ValueReader::oneOf(const std::vector<std::string>& names) {
    std::string text;
    for (std::size_t i = 0; i < names.size(); ++i)
        text += (i == 0 ? "" : i + 1 == names.size() ? " or " : ", ") + names[i];
    return text.empty() ? "nothing" : text;
}

static bool isNone(const Yaml& from) {
    return from.kind == Yaml::Scalar && (from.text.empty() || from.text == "none");
}

void ValueReader::set(void* to, const Type& type, const Yaml& from) {
    if (from.kind != Yaml::Scalar && type.kind >= Kind::Bool && type.kind <= Kind::Enum)
        fail(from, "here should be one value, a " + nameOf(type));
    switch (type.kind) {
        case Kind::Bool:
            if (from.text != "true" && from.text != "false")
                fail(from, "'" + from.text + "' is neither true nor false");
            *static_cast<bool*>(to) = from.text == "true";
            return;
        case Kind::Int:
        case Kind::Long: {
            std::int64_t n = whole(from, type.size);
            std::memcpy(to, &n, type.size);
            return;
        }
        case Kind::Float: *static_cast<float*>(to) = float(real(from)); return;
        case Kind::Double: *static_cast<double*>(to) = real(from); return;
        case Kind::Text: *static_cast<std::string*>(to) = from.text; return;
        case Kind::Enum: {
            std::int64_t n = named(type, from);
            std::memcpy(to, &n, type.size);
            return;
        }
        case Kind::Ref: return setAsset(*static_cast<AnyRef*>(to), *type.of, from);
        case Kind::List: return setList(*static_cast<AnyRef*>(to), type, from);
        case Kind::Map:
        case Kind::Set: return setMap(*static_cast<AnyRef*>(to), type, from);
        case Kind::Handle:
            *static_cast<AnyHandle*>(to) = {};
            if (!isNone(from)) setHandle(*static_cast<AnyHandle*>(to), *type.of, from);
            return;
        case Kind::Event: return setEvent(*static_cast<AnyEvent*>(to), type, from);
        case Kind::Record: return setRecord(to, type, from);
    }
}

std::int64_t ValueReader::whole(const Yaml& from, std::uint32_t size) const {
    std::int64_t n = 0;
    const char *first = from.text.data(), *end = first + from.text.size();
    auto [rest, error] = std::from_chars(first, end, n);
    if (error != std::errc() || rest != end) fail(from, "'" + from.text + "' is no whole number");
    bool fits = size == 8 || (size == 4 && n == std::int32_t(n)) || (size == 1 && n == std::uint8_t(n));
    if (!fits) fail(from, from.text + " is too large here");
    return n;
}

double ValueReader::real(const Yaml& from) const {
    double n = 0;
    const char *first = from.text.data(), *end = first + from.text.size();
    auto [rest, error] = std::from_chars(first, end, n);
    if (error != std::errc() || rest != end) fail(from, "'" + from.text + "' is no number");
    return n;
}

std::int64_t ValueReader::named(const Type& type, const Yaml& from) const {
    std::vector<std::string> names;
    for (const EnumName& n : type.names) {
        if (from.text == n.name) return n.value;
        names.push_back(n.name);
    }
    fail(from, "'" + from.text + "' is no " + nameOf(type) + "; it may be " + oneOf(names));
}

// A name stands for an asset, a mapping for a record of its own.
void ValueReader::setAsset(AnyRef& to, const Type& type, const Yaml& from) {
    to = {};
    if (type.kind == Kind::Text) {
        to = AnyRef::make<std::string>(from.text);
        return;
    }
    if (from.kind == Yaml::Mapping) {
        if (!type.makeRecord) fail(from, "a " + nameOf(type) + " has to be named");
        to = type.makeRecord();
        return set(to.raw(), type, from);
    }
    if (isNone(from)) return;
    to = findAsset(type, from.text);
    if (!to) fail(from, "there is no " + nameOf(type) + " '" + from.text + "'");
}

void ValueReader::setList(AnyRef& to, const Type& type, const Yaml& from) {
    to = newList(*type.items);
    auto& list = *static_cast<ItemStore*>(to.raw());
    if (from.kind == Yaml::Sequence)
        for (const Yaml& item : from.items) set(list.insert(list.size()), *type.of, item);
    else if (!from.empty())
        set(list.insert(0), *type.of, from);
}

void ValueReader::setMap(AnyRef& to, const Type& type, const Yaml& from) {
    to = newMap(*type.keys, *type.items);
    auto& map = *static_cast<MapStore*>(to.raw());
    if (from.empty()) return;
    bool isSet = type.kind == Kind::Set;
    if (from.kind != (isSet ? Yaml::Sequence : Yaml::Mapping))
        fail(from, std::string("here should be a ") + (isSet ? "list" : "mapping"));
    for (std::size_t i = 0; i < from.items.size(); i += isSet ? 1 : 2) {
        set(map.keys.insert(map.keys.size()), *type.key, from.items[i]);
        void* value = map.values.insert(map.values.size());
        if (!isSet) set(value, *type.of, from.items[i + 1]);
    }
}

// A mapping of fields, or just their values in order: `position: [0, 36]`.
void ValueReader::setRecord(void* to, const Type& type, const Yaml& from) {
    if (from.empty()) return;
    if (&type == &typeOf<Color> && from.kind == Yaml::Scalar) return setColor(to, from);
    if (&type == &typeOf<Vec2> && from.kind == Yaml::Scalar) {
        float both = float(real(from));
        *static_cast<Vec2*>(to) = {both, both};
        return;
    }
    if (from.kind == Yaml::Scalar) fail(from, "a " + nameOf(type) + " is a mapping of its fields");
    if (from.kind == Yaml::Sequence && from.items.size() > type.fields.size)
        fail(from, "these are too many values for a " + nameOf(type));
    for (std::size_t i = 0; i < from.items.size(); ++i)
        if (from.kind == Yaml::Mapping) {
            setField(to, type, from.items[i], from.items[i + 1]);
            ++i;
        } else {
            const Field& field = type.fields.first[i];
            set(static_cast<char*>(to) + field.offset, *field.type, from.items[i]);
        }
}

void ValueReader::setField(void* on, const Type& type, const Yaml& name, const Yaml& from) {
    std::vector<std::string> names;
    for (const Type* t = &type; t; t = t->base)
        for (const Field& f : t->fields) {
            if (name.text == f.name) return set(static_cast<char*>(on) + f.offset, *f.type, from);
            names.push_back(f.name);
        }
    fail(name, nameOf(type) + " has no field " + name.text + "; it has " + oneOf(names));
}

void ValueReader::setColor(void* to, const Yaml& from) const {
    std::string digits = from.text.substr(from.text.starts_with("#"));
    unsigned n = 0;
    auto [rest, error] = std::from_chars(digits.data(), digits.data() + digits.size(), n, 16);
    if (error != std::errc() || rest != digits.data() + digits.size() ||
        (digits.size() != 6 && digits.size() != 8))
        fail(from, "'" + from.text + "' is no colour like ff8800 or, half transparent, ff880080");
    if (digits.size() == 6) n = n << 8 | 255;
    auto part = [n](int shift) { return float(n >> shift & 255) / 255; };
    *static_cast<Color*>(to) = {part(24), part(16), part(8), part(0)};
}

void ValueReader::setHandle(AnyHandle&, const Type&, const Yaml& from) {
    fail(from, "only templates can refer to objects");
}
void ValueReader::setEvent(AnyEvent&, const Type&, const Yaml& from) {
    fail(from, "only templates can bind calls to events");
}
