#pragma once

#include "engine/scene/Assets.h"
#include "engine/scene/Object.h"

// Objects described in content/templates. A template lies outside every scene: read its data, but don't
// change it or call its components. findTemplate returns none if there is no such template, and throws
// if it has a mistake.
Handle<Object> findTemplate(const std::string& name);
bool hasTemplate(const std::string& name);
List<std::string> templateNames();
void loadTemplates(const std::string& folderOrFile);  // only looks for their names; each is made when wanted
std::string checkTemplates();                         // makes all templates; returns a line for each mistake

// Copies an object, or the object of a component, with all below it, and returns the copy's counterpart.
// The copy's name ends with "(Clone)". `prepare` gets the new object before any callback is made; pass
// `hidden` to make it a hidden one.
AnyHandle instantiate(AnyHandle original, Handle<Object> parent, const Func<void(Object&)>& prepare);
template <class T>
Handle<T> instantiate(const Handle<T>& original, Handle<Object> parent = {},
                      const Func<void(Object&)>& prepare = {}) {
    return static_cast<T*>(instantiate(AnyHandle(original), parent, prepare).living());
}
inline void hidden(Object& object) { object.hide(); }
Handle<Object> newObject(const std::string& name, Handle<Object> parent = {});
