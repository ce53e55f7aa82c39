#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

#include <cstdlib>
#include <cstring>
#include <vector>

#include "engine/base/Base64.h"
#include "engine/base/Json.h"

namespace {

constexpr std::size_t deepest = 500;  // texts from outside must not exhaust the stack

// Reads straight into the records, without a document in between.
class Reader : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Reader> {
public:
    std::string problem;

    Reader(void* to, const Type* what) : at(to), type(what) {}

    bool Null() {
        if (place() && type->kind >= Kind::Ref && type->kind <= Kind::Set) *static_cast<AnyRef*>(at) = {};
        return true;
    }
    bool Bool(bool b) {
        if (!place()) return true;
        if (type->kind != Kind::Bool) return fail("true or false where there should be none");
        *static_cast<bool*>(at) = b;
        return true;
    }
    bool Int(int n) { return whole(n); }
    bool Uint(unsigned n) { return whole(n); }
    bool Int64(std::int64_t n) { return whole(n); }
    bool Uint64(std::uint64_t n) { return n > INT64_MAX ? fraction(double(n)) : whole(std::int64_t(n)); }
    bool Double(double n) { return fraction(n); }
    bool String(const char* s, rapidjson::SizeType n, bool);
    bool Key(const char* s, rapidjson::SizeType n, bool);
    bool StartObject();
    bool EndObject(rapidjson::SizeType) { return leave(); }
    bool StartArray();
    bool EndArray(rapidjson::SizeType);

private:
    struct Level {  // what is open: a record, list, map or set
        void* at;
        const Type* type;
        std::size_t next;  // the field that will probably come now
    };
    bool fail(const std::string& what) {
        problem = what;
        return false;
    }
    bool place();
    bool whole(std::int64_t n);
    bool fraction(double n);
    bool enter(void* to, const Type* what) {
        levels.push_back({to, what, 0});
        return levels.size() < deepest || fail("this is nested too deeply");
    }
    bool skip() { return ++skipping < deepest || fail("this is nested too deeply"); }
    bool leave() {
        if (skipping)
            --skipping;
        else
            levels.pop_back();
        return true;
    }
    void mapKey(MapStore& map, const Type& of, const char* s, rapidjson::SizeType n);

    std::vector<Level> levels;
    void* at;  // where the next value goes; null: nowhere
    const Type* type;
    std::size_t skipping = 0;  // so many levels below an unknown key
};

// Inside a list or set, each value gets a new item. False: nobody wants the value.
bool Reader::place() {
    if (skipping) return false;
    if (levels.empty()) return true;
    Level& l = levels.back();
    if (l.type->kind == Kind::List) {
        auto& items = *static_cast<ItemStore*>(l.at);
        at = items.insert(items.size()), type = l.type->of;
    } else if (l.type->kind == Kind::Set) {
        auto& map = *static_cast<MapStore*>(l.at);
        at = map.keys.insert(map.keys.size()), type = l.type->key;
        map.values.insert(map.values.size());
    }
    return at;
}

bool Reader::whole(std::int64_t n) {
    if (!place()) return true;
    switch (type->kind) {
        case Kind::Float: *static_cast<float*>(at) = float(n); return true;
        case Kind::Double: *static_cast<double*>(at) = double(n); return true;
        case Kind::Int:
        case Kind::Enum:
        case Kind::Long:
            if (type->size == 4 && n != std::int32_t(n)) return fail("a number too large for an int");
            std::memcpy(at, &n, type->size);
            return true;
        default: return fail("a number where there should be none");
    }
}
bool Reader::fraction(double n) {
    if (!place()) return true;
    switch (type->kind) {
        case Kind::Float: *static_cast<float*>(at) = float(n); return true;
        case Kind::Double: *static_cast<double*>(at) = n; return true;
        case Kind::Int:
        case Kind::Enum:
        case Kind::Long: {
            if (!(n > -9.2e18 && n < 9.2e18)) return fail("a number too large for an int");
            std::int64_t cut = std::int64_t(n);
            if (type->size == 4 && cut != std::int32_t(cut)) return fail("a number too large for an int");
            std::memcpy(at, &cut, type->size);
            return true;
        }
        default: return fail("a number where there should be none");
    }
}

bool Reader::String(const char* s, rapidjson::SizeType n, bool) {
    if (!place()) return true;
    if (type->kind == Kind::Text) {
        static_cast<std::string*>(at)->assign(s, n);
        return true;
    }
    if (type->kind == Kind::Ref && type->of->kind == Kind::Text) {
        *static_cast<AnyRef*>(at) = AnyRef::make<std::string>(s, n);
        return true;
    }
    if (type->kind != Kind::List || type->of != &typeOf<std::uint8_t>)
        return fail("a text where there should be none");
    try {
        List<std::uint8_t> bytes;
        for (char byte : fromBase64({s, n})) bytes.add(std::uint8_t(byte));
        *static_cast<AnyRef*>(at) = bytes;
        return true;
    } catch (const Error& error) {
        return fail(error.what());
    }
}

void Reader::mapKey(MapStore& map, const Type& of, const char* s, rapidjson::SizeType n) {
    void* key = map.keys.insert(map.keys.size());
    if (of.key->kind == Kind::Text)
        static_cast<std::string*>(key)->assign(s, n);
    else {
        std::int64_t number = std::strtoll(s, nullptr, 10);
        std::memcpy(key, &number, of.key->size);
    }
    at = map.values.insert(map.values.size()), type = of.of;
}

bool Reader::Key(const char* s, rapidjson::SizeType n, bool) {
    if (skipping) return true;
    Level& l = levels.back();
    if (l.type->kind == Kind::Map) return mapKey(*static_cast<MapStore*>(l.at), *l.type, s, n), true;
    const Rows<Field>& fields = l.type->fields;
    at = nullptr;
    for (std::size_t i = 0; i < fields.size; ++i) {  // texts mostly follow the order of the fields
        std::size_t k = l.next + i < fields.size ? l.next + i : l.next + i - fields.size;
        const Field& f = fields.first[k];
        if (std::strncmp(f.name, s, n) != 0 || f.name[n]) continue;
        at = static_cast<char*>(l.at) + f.offset, type = f.type;
        l.next = k + 1 == fields.size ? 0 : k + 1;
        break;
    }
    return true;
}

bool Reader::StartObject() {
    if (!place()) return skip();
    if (type->kind == Kind::Record) return enter(at, type);
    if (type->kind != Kind::Ref && type->kind != Kind::Map)
        return fail("an object where there should be none");
    AnyRef& ref = *static_cast<AnyRef*>(at);
    if (type->kind == Kind::Map) {
        ref = newMap(*type->keys, *type->items);
        return enter(ref.raw(), type);
    }
    if (!type->of->makeRecord)
        return fail((type->of->name ? type->of->name : "a type") + std::string(" has no FIELDS"));
    ref = type->of->makeRecord();
    return enter(ref.raw(), type->of);
}

bool Reader::StartArray() {
    if (!place()) return skip();
    AnyRef& ref = *static_cast<AnyRef*>(at);
    if (type->kind == Kind::List)
        ref = newList(*type->items);
    else if (type->kind == Kind::Set)
        ref = newMap(*type->keys, *type->items);
    else
        return fail("a list where there should be none");
    return enter(ref.raw(), type);
}

bool Reader::EndArray(rapidjson::SizeType) {
    if (!skipping && levels.back().type->kind == Kind::Set)
        static_cast<MapStore*>(levels.back().at)->removeRepeated(levels.back().type->key->kind == Kind::Text);
    return leave();
}

}  // namespace

void fromJson(const std::string& text, void* value, const Type& type) {
    Reader reader(value, &type);
    rapidjson::Reader json;
    rapidjson::StringStream stream(text.c_str());
    if (json.Parse(stream, reader)) return;
    std::string problem =
        reader.problem.empty() ? rapidjson::GetParseError_En(json.GetParseErrorCode()) : reader.problem;
    throw Error("JSON at " + std::to_string(json.GetErrorOffset()) + ": " + problem);
}
