#pragma once

#include <utility>
#include <vector>

#include "engine/scene/Engine.h"

// A copy of an object with all below it, in two steps: first the tree with its components, then the values.
// A template may copy the tree of the one that it extends before that one has its values.
class Copy {
public:
    Copy(Object& original, ObjectInside::Stage stage);
    void setValues() const;
    Living& counterpart(const Living& of) const;  // of the original or one of its components

private:
    Object& makeTree(Object& from, Object* parent, ObjectInside::Stage stage);
    std::vector<std::pair<Object*, Object*>> objects;  // from, to
    std::vector<std::pair<Component*, Component*>> components;

public:
    Object& made;  // declared last, since making it fills the lists above
};
