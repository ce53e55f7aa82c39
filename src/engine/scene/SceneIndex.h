#pragma once

#include <string>

#include "engine/base/TypeOf.h"

class Component;
class Name;
class Object;

// Who is in the scene, by name, by tag and by type, so that searches walk no tree. What is gone stays listed
// until the end of its frame.
struct SceneIndex {
    static void add(Object& object);
    static void add(Component& component);
    static void rename(Object& object, const Name& which, const std::string& before);
    static void willGo(Object& object);
    static void willGo(Component& component);
    static void removeGone();
};
