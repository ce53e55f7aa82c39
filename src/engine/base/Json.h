#pragma once

#include <string>

#include "engine/base/Fields.h"

// Records as JSON: their fields by name and in order. Absent keys keep the constructor's values, unknown ones
// are passed over.
std::string toJson(const void* value, const Type& type);
void fromJson(const std::string& text, void* value,
              const Type& type);  // its Error tells where the text is wrong
// For what an earlier version of the game wrote: a field whose type has changed since keeps the constructor's
// value. Tells the first of them; throws only when the text is no JSON.
std::string fromStoredJson(const std::string& text, void* value, const Type& type);
std::string toText(const void* value,
                   const Type& type);  // for logs: a line for each field, or an enum's name

template <class T>
std::string toJson(const T& value) {
    return toJson(&value, typeOf<T>);
}
template <class T>
std::string toText(const T& value) {
    return toText(&value, typeOf<T>);
}
template <class T>
T fromJson(const std::string& text) {
    T value;
    fromJson(text, &value, typeOf<T>);
    return value;
}
