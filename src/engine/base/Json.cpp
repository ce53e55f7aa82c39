#include "engine/base/Json.h"

#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <charconv>
#include <cstring>
#include <vector>

static const char* const digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
static std::string base64(const std::uint8_t* data, std::size_t size) {
    std::string text;
    for (std::size_t i = 0; i < size; i += 3) {
        unsigned n = data[i] << 16 | (i + 1 < size ? data[i + 1] << 8 : 0) | (i + 2 < size ? data[i + 2] : 0);
        for (int k = 0; k < 4; ++k) text += i + k > size ? '=' : digits[n >> (18 - 6 * k) & 63];
    }
    return text;
}

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;
static void write(Writer& out, const void* at, const Type& type) {
    auto text = [&](const std::string& s) { out.String(s.data(), rapidjson::SizeType(s.size())); };
    auto integer = [](const void* p, const Type& t) {
        std::int64_t n = 0;
        if (t.size == 4) {
            int i;
            std::memcpy(&i, p, 4);
            n = i;
        } else
            std::memcpy(&n, p, t.size);
        return n;
    };
    switch (type.kind) {
        case Kind::Bool: out.Bool(*static_cast<const bool*>(at)); return;
        case Kind::Int:
        case Kind::Long:
        case Kind::Enum: out.Int64(integer(at, type)); return;
        case Kind::Float: {
            char s[32];
            char* end = std::to_chars(s, s + 32, *static_cast<const float*>(at)).ptr;
            out.RawValue(s, end - s, rapidjson::kNumberType);
            return;
        }
        case Kind::Double: out.Double(*static_cast<const double*>(at)); return;
        case Kind::Text: text(*static_cast<const std::string*>(at)); return;
        case Kind::Record:
            if (!type.name) throw Error("A type has no FIELDS");
            out.StartObject();
            for (const Field& f : type.fields)
                out.Key(f.name), write(out, static_cast<const char*>(at) + f.offset, *f.type);
            out.EndObject();
            return;
        default: break;
    }
    const AnyRef& ref = *static_cast<const AnyRef*>(at);
    if (!ref) {
        out.Null();
        return;
    }
    if (type.kind == Kind::Ref) {
        write(out, ref.raw(), *type.of);
        return;
    }
    if (type.kind == Kind::List) {
        auto& items = *static_cast<ItemStore*>(ref.raw());
        if (type.of == &typeOf<std::uint8_t>) {
            text(base64(items.size() ? static_cast<std::uint8_t*>(items.at(0)) : nullptr, items.size()));
            return;
        }
        out.StartArray();
        for (int i = 0; i < items.size(); ++i) write(out, items.at(i), *type.of);
        out.EndArray();
        return;
    }
    auto& map = *static_cast<MapStore*>(ref.raw());
    if (type.kind == Kind::Set) {
        out.StartArray();
        for (int i = 0; i < map.keys.size(); ++i) write(out, map.keys.at(i), *type.key);
        out.EndArray();
        return;
    }
    if (type.kind != Kind::Map) throw Error("JSON has no handles and events");
    out.StartObject();
    for (int i = 0; i < map.keys.size(); ++i) {
        std::string key = type.key->kind == Kind::Text ? *static_cast<std::string*>(map.keys.at(i))
                                                       : std::to_string(integer(map.keys.at(i), *type.key));
        out.Key(key.data(), rapidjson::SizeType(key.size()));
        write(out, map.values.at(i), *type.of);
    }
    out.EndObject();
}
std::string toJson(const void* value, const Type& type) {
    rapidjson::StringBuffer buffer;
    Writer writer(buffer);
    write(writer, value, type);
    return {buffer.GetString(), buffer.GetSize()};
}

// Reads straight into the records, without a document in between.
struct Reader : rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Reader> {
    struct Level {
        void* at;
        const Type* type;
        std::size_t next = 0;
    };  // what is open: a record, list, map or set
    std::vector<Level> levels;
    void* at;  // where the next value goes; null: nowhere
    const Type* type;
    int skipping = 0;
    std::string problem;

    Reader(void* to, const Type* what) : at(to), type(what) {}
    bool fail(const std::string& what) {
        problem = what;
        return false;
    }
    bool place() {  // inside a list, each value gets a new item
        if (skipping || levels.empty()) return !skipping;
        Level& l = levels.back();
        if (l.type->kind == Kind::List)
            at = static_cast<ItemStore*>(l.at)->insert(static_cast<ItemStore*>(l.at)->size()),
            type = l.type->of;
        if (l.type->kind == Kind::Set) {
            auto& m = *static_cast<MapStore*>(l.at);
            at = m.keys.insert(m.keys.size()), type = l.type->key, m.values.insert(m.values.size());
        }
        return at;
    }
    template <class N>
    bool number(N n) {
        if (!place()) return true;
        switch (type->kind) {
            case Kind::Float: *static_cast<float*>(at) = float(n); return true;
            case Kind::Double: *static_cast<double*>(at) = double(n); return true;
            case Kind::Int:
            case Kind::Enum:
            case Kind::Long: {
                std::int64_t whole = std::int64_t(n);
                if (type->size == 4 && whole != int(whole)) return fail("a number too large for an int");
                std::memcpy(at, &whole, type->size);
                return true;
            }
            default: return fail("a number where there should be none");
        }
    }
    bool Null() {
        if (place() && (type->kind == Kind::Ref || type->kind == Kind::List || type->kind == Kind::Map ||
                        type->kind == Kind::Set))
            *static_cast<AnyRef*>(at) = {};
        return true;
    }
    bool Bool(bool b) {
        if (!place()) return true;
        if (type->kind != Kind::Bool) return fail("true or false where there should be none");
        *static_cast<bool*>(at) = b;
        return true;
    }
    bool Int(int n) { return number(n); }
    bool Uint(unsigned n) { return number(n); }
    bool Int64(std::int64_t n) { return number(n); }
    bool Uint64(std::uint64_t n) { return number(n); }
    bool Double(double n) { return number(n); }
    bool String(const char* s, rapidjson::SizeType n, bool) {
        if (!place()) return true;
        if (type->kind == Kind::Ref && type->of->kind == Kind::Text) {
            *static_cast<AnyRef*>(at) = AnyRef::make<std::string>(s, n);
            return true;
        }
        if (type->kind == Kind::Text) {
            static_cast<std::string*>(at)->assign(s, n);
            return true;
        }
        if (type->kind != Kind::List || type->of != &typeOf<std::uint8_t>)
            return fail("a text where there should be none");
        List<std::uint8_t> bytes;
        unsigned bits = 0;
        for (unsigned i = 0, have = 0; i < n && s[i] != '='; ++i) {
            const char* digit = std::strchr(digits, s[i]);
            if (!digit) return fail("this is no Base64");
            bits = bits << 6 | unsigned(digit - digits), have += 6;
            if (have >= 8) have -= 8, bytes.add(std::uint8_t(bits >> have));
        }
        *static_cast<AnyRef*>(at) = bytes;
        return true;
    }
    bool StartObject() {
        if (!place()) {
            ++skipping;
            return true;
        }
        if (type->kind == Kind::Ref) {
            if (!type->of->makeRecord)
                return fail(std::string(type->of->name ? type->of->name : "a type") + " has no FIELDS");
            AnyRef& ref = *static_cast<AnyRef*>(at);
            ref = type->of->makeRecord();
            levels.push_back({ref.raw(), type->of});
        } else if (type->kind == Kind::Map) {
            AnyRef& ref = *static_cast<AnyRef*>(at);
            ref = AnyRef::make<MapStore>(*type->keys, *type->items);
            levels.push_back({ref.raw(), type});
        } else if (type->kind == Kind::Record)
            levels.push_back({at, type});
        else
            return fail("an object where there should be none");
        return true;
    }
    bool Key(const char* s, rapidjson::SizeType n, bool) {
        if (skipping) return true;
        Level& l = levels.back();
        if (l.type->kind == Kind::Map) {
            auto& m = *static_cast<MapStore*>(l.at);
            void* key = m.keys.insert(m.keys.size());
            if (l.type->key->kind == Kind::Text)
                static_cast<std::string*>(key)->assign(s, n);
            else {
                std::int64_t number = std::strtoll(s, nullptr, 10);
                std::memcpy(key, &number, l.type->key->size);
            }
            at = m.values.insert(m.values.size()), type = l.type->of;
            return true;
        }
        auto& fields = l.type->fields;
        for (std::size_t i = 0; i < fields.size; ++i) {  // texts mostly follow the order of the fields
            const Field& f = fields.first[(l.next + i) % fields.size];
            if (std::strlen(f.name) == n && !std::memcmp(f.name, s, n)) {
                at = static_cast<char*>(l.at) + f.offset, type = f.type,
                l.next = (l.next + i + 1) % fields.size;
                return true;
            }
        }
        at = nullptr;
        return true;
    }
    bool EndObject(rapidjson::SizeType) {
        if (skipping)
            --skipping;
        else
            levels.pop_back();
        return true;
    }
    bool StartArray() {
        if (!place()) {
            ++skipping;
            return true;
        }
        AnyRef& ref = *static_cast<AnyRef*>(at);
        if (type->kind == Kind::List)
            ref = AnyRef::make<ItemStore>(*type->items);
        else if (type->kind == Kind::Set)
            ref = AnyRef::make<MapStore>(*type->keys, *type->items);
        else
            return fail("a list where there should be none");
        levels.push_back({ref.raw(), type});
        return true;
    }
    bool EndArray(rapidjson::SizeType n) { return EndObject(n); }
};
void fromJson(const std::string& text, void* value, const Type& type) {
    Reader reader(value, &type);
    rapidjson::Reader json;
    rapidjson::StringStream stream(text.c_str());
    if (!json.Parse(stream, reader))
        throw Error("JSON at " + std::to_string(json.GetErrorOffset()) + ": " +
                    (reader.problem.empty() ? rapidjson::GetParseError_En(json.GetParseErrorCode())
                                            : reader.problem));
}
static std::string typeName(const Type& t) {
    static const char* const names[] = {"record",  "bool",    "int",  "long", "float",
                                        "double",  "string",  "enum", "",     "list of ",
                                        "map of ", "set of ", "",     "event"};
    return t.name ? t.name : names[int(t.kind)] + (t.of ? typeName(*t.of) : t.key ? typeName(*t.key) : "");
}
std::string toText(const void* value, const Type& type) {
    if (type.kind == Kind::Enum)
        for (const EnumName& n : type.names)
            if (!std::memcmp(&n.value, value, type.size)) return n.name;
    std::string text;
    for (const Field& f : type.fields)
        text += typeName(*f.type) + " " + f.name + " : " +
                toJson(static_cast<const char*>(value) + f.offset, *f.type) + "\n";
    return text;
}
