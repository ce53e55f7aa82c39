#include <charconv>
#include <cstring>

#include "engine/base/Base64.h"
#include "engine/base/Json.h"

namespace {

// Reads a text straight into the records, without a document in between: the login's answer has megabytes.
// The text ends with a zero, which no value contains, so nothing here looks beyond it.
class Reader {
public:
    // With `toldMisfit`, values of the wrong type are skipped; it gets a message about the first one.
    explicit Reader(const std::string& text, std::string* toldMisfit = nullptr)
        : begin(text.data()), end(begin + text.size()), at(begin), misfit(toldMisfit) {}

    void read(void* to, const Type& type) {
        value(to, type);
        space();
        if (at != end) fail("something follows the value");
    }
    [[noreturn]] void fail(const std::string& what) const {
        throw Error("JSON at " + std::to_string(at - begin) + ": " + what);
    }

private:
    struct Level {  // texts from outside must not exhaust the stack
        explicit Level(Reader& of) : reader(of) {
            if (++reader.depth > 500) reader.fail("this is nested too deeply");
        }
        ~Level() { --reader.depth; }
        Reader& reader;
    };

    void space() {
        while (*at <= ' ' && (*at == ' ' || *at == '\n' || *at == '\r' || *at == '\t')) ++at;
    }
    bool take(char c) {
        space();
        if (*at != c) return false;
        ++at;
        return true;
    }
    void expect(char c) {
        if (!take(c)) failFor(c);
    }
    [[noreturn]] void failFor(char c) const { fail(std::string("here should be a ") + c); }
    bool takeWord(const char* word) {
        if (*at != *word) return false;
        std::size_t size = std::strlen(word);
        if (std::strncmp(at, word, size) != 0) return false;
        at += size;
        return true;
    }
    // Reads a list or an object: calls item() for each element between the brackets.
    template <class Item>
    void items(char open, char close, Item item) {
        Level level(*this);
        expect(open);
        if (take(close)) return;
        do item();
        while (take(','));
        expect(close);
    }

    void value(void* to, const Type& type);
    void shared(AnyRef& to, const Type& type);
    void record(void* to, const Type& type);
    void list(AnyRef& to, const Type& type);
    void map(AnyRef& to, const Type& type);
    void set(AnyRef& to, const Type& type);
    const Field* field(const Type& type, std::size_t& next);
    void fieldValue(void* to, const Field& of);
    void key(void* to, const Type& type);
    void number(void* to, const Type& type);
    void whole(void* to, const Type& type, std::int64_t n) const;
    void text(std::string& to);
    void escaped(std::string& to);
    unsigned hex();
    void bytes(AnyRef& to);
    void skip();

    const char *begin, *end, *at;
    int depth = 0;
    std::string* misfit;
};

void Reader::value(void* to, const Type& type) {
    space();
    switch (type.kind) {
        case Kind::Record: return record(to, type);
        case Kind::Text:
            if (!takeWord("null")) text(*static_cast<std::string*>(to));
            return;
        case Kind::Bool:
            if (takeWord("true"))
                *static_cast<bool*>(to) = true;
            else if (takeWord("false"))
                *static_cast<bool*>(to) = false;
            else if (!takeWord("null"))
                fail("here should be true or false");
            return;
        case Kind::Handle:
        case Kind::Event: return skip();
        case Kind::Ref:
        case Kind::List:
        case Kind::Map:
        case Kind::Set: return shared(*static_cast<AnyRef*>(to), type);
        default:
            if (!takeWord("null")) number(to, type);
    }
}

void Reader::shared(AnyRef& to, const Type& type) {
    if (takeWord("null")) {
        to = {};
        return;
    }
    if (type.kind == Kind::List) return list(to, type);
    if (type.kind == Kind::Map) return map(to, type);
    if (type.kind == Kind::Set) return set(to, type);
    AnyRef fresh;
    if (type.of->kind == Kind::Text)
        fresh = AnyRef::make<std::string>();
    else if (type.of->makeRecord)
        fresh = type.of->makeRecord();
    else
        fail((type.of->name ? type.of->name : "a type") + std::string(" has no FIELDS"));
    value(fresh.raw(), *type.of);
    to = fresh;
}

// ---- records: their keys mostly follow the order of the fields
// Returns what follows the key at `at`, or null if the key isn't `name`.
static const char* behindKey(const char* name, const char* at) {
    while (*name && *name == *at) {
        ++name;
        ++at;
    }
    return *name || *at != '"' ? nullptr : at + 1;
}
const Field* Reader::field(const Type& type, std::size_t& next) {
    space();
    if (*at != '"') fail("here should be a key");
    for (std::size_t i = 0; i < type.fields.size; ++i) {
        const Field& f = type.fields.first[next];
        next = next + 1 == type.fields.size ? 0 : next + 1;
        if (const char* behind = behindKey(f.name, at + 1)) {
            at = behind;
            return &f;
        }
    }
    std::string unknown;
    text(unknown);
    return nullptr;
}
void Reader::fieldValue(void* to, const Field& of) {
    const char* start = at;
    try {
        value(static_cast<char*>(to) + of.offset, *of.type);
    } catch (const Error& error) {
        if (!misfit) throw;
        at = start;
        skip();
        if (misfit->empty()) *misfit = std::string(of.name) + " doesn't fit: " + error.what();
    }
}
void Reader::record(void* to, const Type& type) {
    std::size_t next = 0;
    items('{', '}', [&] {
        const Field* known = field(type, next);
        expect(':');
        if (known)
            fieldValue(to, *known);
        else
            skip();
    });
}

// ---- lists, maps and sets
void Reader::list(AnyRef& to, const Type& type) {
    if (type.of == &typeOf<std::uint8_t> && *at == '"') return bytes(to);
    AnyRef fresh = newList(*type.items);
    auto& all = *static_cast<ItemStore*>(fresh.raw());
    items('[', ']', [&] { value(all.add(), *type.of); });
    to = fresh;
}

void Reader::key(void* to, const Type& type) {
    space();
    std::string name;
    text(type.kind == Kind::Text ? *static_cast<std::string*>(to) : name);
    if (type.kind == Kind::Text) return;
    std::int64_t n = 0;
    auto [rest, problem] = std::from_chars(name.data(), name.data() + name.size(), n);
    if (problem != std::errc() || *rest) fail("the key '" + name + "' is no number");
    whole(to, type, n);
}
void Reader::map(AnyRef& to, const Type& type) {
    AnyRef fresh = newMap(*type.keys, *type.items);
    auto& all = *static_cast<MapStore*>(fresh.raw());
    items('{', '}', [&] {
        key(all.keys.add(), *type.key);
        expect(':');
        value(all.values.add(), *type.of);
    });
    to = fresh;
}

void Reader::set(AnyRef& to, const Type& type) {
    AnyRef fresh = newMap(*type.keys, *type.items);
    auto& all = *static_cast<MapStore*>(fresh.raw());
    items('[', ']', [&] {
        value(all.keys.add(), *type.key);
        all.values.add();
    });
    all.removeRepeated(type.key->kind == Kind::Text);
    to = fresh;
}

void Reader::bytes(AnyRef& to) {
    std::string encoded;
    text(encoded);
    List<std::uint8_t> all;
    for (char byte : fromBase64(encoded)) all.add(std::uint8_t(byte));
    to = all;
}

// ---- numbers
static bool isDigit(char c) { return c >= '0' && c <= '9'; }

void Reader::whole(void* to, const Type& type, std::int64_t n) const {
    if (type.kind == Kind::Float)
        *static_cast<float*>(to) = float(n);
    else if (type.kind == Kind::Double)
        *static_cast<double*>(to) = double(n);
    else if ((type.size == 4 && n != std::int32_t(n)) || (type.size == 1 && n != std::uint8_t(n)))
        fail(std::to_string(n) + " is too large here");
    else
        std::memcpy(to, &n, type.size);
}

void Reader::number(void* to, const Type& type) {
    const char* start = at;
    std::int64_t n = 0;
    bool negative = *at == '-';
    at += negative;
    if (!isDigit(*at)) fail("here should be a number");
    const char* digits = at;
    for (; isDigit(*at) && at - digits < 18; ++at) n = n * 10 + (*at - '0');
    if (!isDigit(*at) && *at != '.' && *at != 'e' && *at != 'E') return whole(to, type, negative ? -n : n);

    while (isDigit(*at) || *at == '.' || *at == 'e' || *at == 'E' || *at == '+' || *at == '-') ++at;
    // A whole number of 19 digits may still fit into 64 bits.
    if (auto [rest, problem] = std::from_chars(start, at, n); problem == std::errc() && rest == at)
        return whole(to, type, n);
    double fraction = 0;
    auto [rest, problem] = std::from_chars(start, at, fraction);
    if (rest != at || problem == std::errc::invalid_argument) fail("this is no number");
    if (type.kind == Kind::Float)
        *static_cast<float*>(to) = float(fraction);
    else if (type.kind == Kind::Double)
        *static_cast<double*>(to) = fraction;
    else if (!(fraction > -9.2e18 && fraction < 9.2e18))
        fail("this is too large for a whole number");
    else
        whole(to, type, std::int64_t(fraction));
}

// ---- texts
void Reader::text(std::string& to) {
    if (*at != '"') fail("here should be a text");
    const char* start = ++at;
    while (static_cast<unsigned char>(*at) >= ' ' && *at != '"' && *at != '\\') ++at;
    to.assign(start, std::size_t(at - start));
    while (*at == '\\') {
        escaped(to);
        start = at;
        while (static_cast<unsigned char>(*at) >= ' ' && *at != '"' && *at != '\\') ++at;
        to.append(start, std::size_t(at - start));
    }
    if (*at != '"') fail("a text doesn't end");
    ++at;
}

unsigned Reader::hex() {
    unsigned code = 0;
    for (int i = 0; i < 4; ++i, ++at) {
        char c = char(*at | 32);
        if (!isDigit(*at) && !(c >= 'a' && c <= 'f')) fail("here should be four hexadecimal digits");
        code = code << 4 | unsigned(isDigit(*at) ? *at - '0' : c - 'a' + 10);
    }
    return code;
}
static void addLetter(std::string& to, unsigned code) {
    if (code < 0x80)
        to += char(code);
    else if (code < 0x800)
        to += {char(0xC0 | code >> 6), char(0x80 | (code & 63))};
    else if (code < 0x10000)
        to += {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 63)), char(0x80 | (code & 63))};
    else
        to += {char(0xF0 | code >> 18), char(0x80 | (code >> 12 & 63)), char(0x80 | (code >> 6 & 63)),
               char(0x80 | (code & 63))};
}
void Reader::escaped(std::string& to) {
    static const char *const names = "\"\\/bfnrt", *const letters = "\"\\/\b\f\n\r\t";
    char name = at[1];
    at += 2;
    if (name != 'u') {
        const char* known = name ? std::strchr(names, name) : nullptr;
        if (!known) fail("a text has an unknown escape");
        to += letters[known - names];
        return;
    }
    unsigned code = hex();
    if (code >= 0xD800 && code < 0xDC00 && at[0] == '\\' && at[1] == 'u') {  // a surrogate pair
        at += 2;
        unsigned second = hex();
        if (second < 0xDC00 || second >= 0xE000) fail("half a letter");
        code = 0x10000 + ((code - 0xD800) << 10) + (second - 0xDC00);
    } else if (code >= 0xD800 && code < 0xE000)
        fail("half a letter");
    addLetter(to, code);
}

// ---- values that are skipped: of unknown keys, handles and events, and those of the wrong type
void Reader::skip() {
    space();
    std::string ignored;
    double anything = 0;
    if (*at == '{')
        items('{', '}', [&] {
            space();
            text(ignored);
            expect(':');
            skip();
        });
    else if (*at == '[')
        items('[', ']', [&] { skip(); });
    else if (*at == '"')
        text(ignored);
    else if (!takeWord("null") && !takeWord("true") && !takeWord("false"))
        number(&anything, typeOf<double>);
}

}  // namespace

void fromJson(const std::string& text, void* value, const Type& type) { Reader(text).read(value, type); }
std::string fromStoredJson(const std::string& text, void* value, const Type& type) {
    std::string misfit;
    Reader(text, &misfit).read(value, type);
    return misfit;
}
