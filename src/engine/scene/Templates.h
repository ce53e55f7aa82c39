#pragma once

#include "engine/scene/Assets.h"
#include "engine/scene/Object.h"

// Objects described in content/templates. A template is an object that sleeps outside every scene: read its
// sizes, call nothing on it, change nothing. None if there is no such thing.
Handle<Object> findTemplate(const std::string& name);
bool hasTemplate(const std::string& name);
List<std::string> templateNames();
void loadTemplates(const std::string& folderOrFile);  // only looks for their names; each is made when wanted
std::string checkTemplates();                         // makes them all; a line for each mistake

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
