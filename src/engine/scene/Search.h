#pragma once

#include "engine/scene/Object.h"

// Searches through the whole scene. They leave out what is hidden or about to be destroyed.
Handle<Object> findActive(const std::string& path);  // "Window/Ok": an Ok directly below any Window
Handle<Object> findTagged(const std::string& tag);
AnyHandle findFirst(const Type& component);  // of several, the one that was made first
template <class T>
Handle<T> findFirst() {
    return static_cast<T*>(findFirst(typeOf<T>).living());
}
