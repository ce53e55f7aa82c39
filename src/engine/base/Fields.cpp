#include "engine/base/Fields.h"

Known::Known(Type& type, const char* name, std::uint32_t size, Rows<Field> fields, AnyRef (*makeRecord)()) {
    type.name = name, type.size = size, type.fields = fields, type.makeRecord = makeRecord;
}
Known::Known(Type& type, const char* name, Rows<EnumName> names) { type.name = name, type.names = names; }
Known::Known(Type& type, Rows<Handler> handlers) { type.handlers = handlers; }
static Type* firstComponent;
Type* componentTypes() { return firstComponent; }
Known::Known(Type& type, const char* name, const Type* base, Component* (*make)(), unsigned overrides) {
    type.name = name, type.base = base, type.makeComponent = make, type.overrides = overrides;
    type.next = firstComponent, firstComponent = &type;
}
