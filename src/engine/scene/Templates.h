#pragma once

#include "engine/scene/Object.h"

// Named things of the content; none or null if there is no such thing. A template is an object that sleeps
// outside every scene: read its sizes, call nothing on it, change nothing.
Handle<Object> findTemplate(const std::string& name);
AnyRef findAsset(const Type& type, const std::string& name);
template <class T>
Ref<T> findAsset(const std::string& name) {
    return Ref<T>(findAsset(typeOf<T>, name));
}

// Copies an object, or the object of a component, with all below it, and returns the copy's counterpart.
// `prepare` gets the new object before anything is called on it; `hidden` is one that hides it.
AnyHandle instantiate(AnyHandle original, Handle<Object> parent, const Func<void(Object&)>& prepare);
template <class T>
Handle<T> instantiate(const Handle<T>& original, Handle<Object> parent = {},
                      const Func<void(Object&)>& prepare = {}) {
    return static_cast<T*>(instantiate(AnyHandle(original), parent, prepare).living());
}
inline void hidden(Object& object) { object.hide(); }
Handle<Object> newObject(const std::string& name, Handle<Object> parent = {});
