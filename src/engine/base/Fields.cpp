#include "engine/base/Fields.h"

static Type *firstComponent, *firstRecord;
Type* componentTypes() { return firstComponent; }
Type* recordTypes() { return firstRecord; }

Known::Known(Type& type, const char* name, std::uint32_t size, Rows<Field> fields, AnyRef (*makeRecord)()) {
    type.name = name;
    type.size = size;
    type.fields = fields;
    type.makeRecord = makeRecord;
    if (!makeRecord) return;  // objects and components aren't listed as records
    type.next = firstRecord;
    firstRecord = &type;
}
Known::Known(Type& type, const char* name, Rows<EnumName> names) {
    type.name = name;
    type.names = names;
}
Known::Known(Type& type, Rows<Handler> handlers) { type.handlers = handlers; }
Known::Known(Type& type, const char* name, const Type* base, Component* (*make)(), unsigned overrides) {
    type.name = name;
    type.base = base;
    type.makeComponent = make;
    type.overrides = overrides;
    type.next = firstComponent;
    firstComponent = &type;
}
