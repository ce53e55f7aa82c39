#pragma once

#include <string>

#include "engine/base/TypeOf.h"

class Component;
class Name;
class Object;

// The objects and components of the scene by name, tag and type, so that Search.h needn't walk the tree.
// Destroyed ones stay listed until the end of the frame.
struct SceneIndex {
    static void add(Object& object);
    static void add(Component& component);
    static void rename(Object& object, const Name& which, const std::string& before);
    static void willGo(Object& object);
    static void willGo(Component& component);
    static void removeGone();
};
