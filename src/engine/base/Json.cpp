#include "engine/base/Json.h"

#include <cstring>

static std::string typeName(const Type& t) {
    static const char* const names[] = {"record",  "bool",    "int",  "long", "float",
                                        "double",  "string",  "enum", "",     "list of ",
                                        "map of ", "set of ", "",     "event"};
    if (t.name) return t.name;
    const Type* inner = t.of ? t.of : t.key;
    return names[int(t.kind)] + (inner ? typeName(*inner) : "");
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
