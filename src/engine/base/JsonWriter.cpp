#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <charconv>
#include <cmath>
#include <cstring>

#include "engine/base/Base64.h"
#include "engine/base/Json.h"

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;
static void write(Writer& out, const void* value, const Type& type);

static std::int64_t whole(const void* value, const Type& type) {
    std::int64_t wide = 0;
    std::int32_t narrow = 0;
    if (type.size == 4) {
        std::memcpy(&narrow, value, 4);
        return narrow;
    }
    std::memcpy(&wide, value, type.size);
    return wide;
}

// Writes the shortest text that reads back as the same number, or null for infinity and NaN.
template <class Fraction>
static void writeFraction(Writer& out, Fraction value) {
    if (!std::isfinite(value)) {
        out.Null();
        return;
    }
    char text[32];
    out.RawValue(text, std::size_t(std::to_chars(text, std::end(text), value).ptr - text),
                 rapidjson::kNumberType);
}

static void writeText(Writer& out, const std::string& text) {
    out.String(text.data(), rapidjson::SizeType(text.size()));
}

static void writeRecord(Writer& out, const void* record, const Type& type) {
    if (!type.name) throw Error("A type has no FIELDS");
    out.StartObject();
    for (const Field& f : type.fields) {
        out.Key(f.name);
        write(out, static_cast<const char*>(record) + f.offset, *f.type);
    }
    out.EndObject();
}

static void writeList(Writer& out, const ItemStore& items, const Type& of) {
    if (&of == &typeOf<std::uint8_t>) {
        std::size_t size = std::size_t(items.size());
        return writeText(out, toBase64({size ? static_cast<const char*>(items.at(0)) : nullptr, size}));
    }
    out.StartArray();
    for (int i = 0; i < items.size(); ++i) write(out, items.at(i), of);
    out.EndArray();
}

static void writeMap(Writer& out, const MapStore& map, const Type& type) {
    out.StartObject();
    for (int i = 0; i < map.keys.size(); ++i) {
        void* key = map.keys.at(i);
        std::string name = type.key->kind == Kind::Text ? *static_cast<std::string*>(key)
                                                        : std::to_string(whole(key, *type.key));
        out.Key(name.data(), rapidjson::SizeType(name.size()));
        write(out, map.values.at(i), *type.of);
    }
    out.EndObject();
}

static void writeShared(Writer& out, const AnyRef& ref, const Type& type) {
    if (!ref)
        out.Null();
    else if (type.kind == Kind::Ref)
        write(out, ref.raw(), *type.of);
    else if (type.kind == Kind::List)
        writeList(out, *static_cast<ItemStore*>(ref.raw()), *type.of);
    else if (type.kind == Kind::Set)
        writeList(out, static_cast<MapStore*>(ref.raw())->keys, *type.key);
    else
        writeMap(out, *static_cast<MapStore*>(ref.raw()), type);
}

static void write(Writer& out, const void* value, const Type& type) {
    switch (type.kind) {
        case Kind::Bool: out.Bool(*static_cast<const bool*>(value)); return;
        case Kind::Int:
        case Kind::Long:
        case Kind::Enum: out.Int64(whole(value, type)); return;
        case Kind::Float: return writeFraction(out, *static_cast<const float*>(value));
        case Kind::Double: return writeFraction(out, *static_cast<const double*>(value));
        case Kind::Text: return writeText(out, *static_cast<const std::string*>(value));
        case Kind::Record: return writeRecord(out, value, type);
        case Kind::Handle:
        case Kind::Event: throw Error("JSON has no handles and events");
        default: return writeShared(out, *static_cast<const AnyRef*>(value), type);
    }
}

std::string toJson(const void* value, const Type& type) {
    rapidjson::StringBuffer buffer;
    Writer writer(buffer);
    write(writer, value, type);
    return {buffer.GetString(), buffer.GetSize()};
}
