#pragma once

#include <string>

#include "engine/base/Fields.h"

// Records are JSON objects with the keys of their FIELDS. When they are read, fields whose key is absent
// keep their default values, and unknown keys are skipped.
std::string toJson(const void* value, const Type& type);
// Throws Error with the position of the mistake.
void fromJson(const std::string& text, void* value, const Type& type);
// For data of an earlier version of the game: a field whose type has changed keeps its default value.
// Returns a message about the first such field, or an empty text. Throws Error if the text is no JSON, or
// if the type of the whole value has changed.
std::string fromStoredJson(const std::string& text, void* value, const Type& type);
// For logs: a line for each field, or the name of an enum's value.
std::string toText(const void* value, const Type& type);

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
