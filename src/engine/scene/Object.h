#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Func.h"
#include "engine/base/Handle.h"
#include "engine/base/TypeOf.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Name.h"

class Component;

// A node of the scene's tree, with its place on the plane. In the whole code, what is "above" an object are
// its ancestors in the tree, and what is "below" it are its descendants. The data may be written at any time:
// drawing, touches and world positions always use the present values.
class Object : public Living {
public:
    Name name{this}, tag{this};
    Layer layer = Layer::Default;

    // The object's rectangle is placed by two anchors, which are fractions of the parent's rectangle; (0, 0)
    // is its lower left. `position` leads from the anchors to the pivot. If both anchors are equal, `size`
    // is the rectangle's size; otherwise it stretches with the parent, and `size` is added to the distance
    // between the anchors.
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, position, size, scale{1, 1};
    float angle = 0;  // in degrees, anticlockwise

    Rect rect() const;     // in its own coordinates: the pivot is (0, 0)
    void resize(Vec2 to);  // sets the real size, whatever the anchors
    Vec2 local() const;    // where the pivot is in the parent's own coordinates
    void moveLocal(Vec2 to);
    Affine toWorld() const;
    Vec2 toWorld(Vec2 own) const { return toWorld()(own); }
    Vec2 toOwn(Vec2 world) const;
    Vec2 world() const { return toWorld().origin; }
    void moveWorld(Vec2 to);
    Vec2 center() const { return toWorld(rect().center()); }

    Handle<Object> parent() const;
    void setParent(Handle<Object> to, bool keepWorldPlace = false);  // nullptr: the top of the scene
    int index() const;      // among its siblings; the last is drawn on top
    void setIndex(int to);  // -1 is the last
    int childCount() const;
    Handle<Object> child(int index) const;
    List<Handle<Object>> children() const;  // a copy: changes to the tree don't affect it
    // Finds an object below this one by its path, such as "Window/Ok", hidden or not. None if it isn't there.
    Handle<Object> find(const std::string& path) const;

    void show(bool on = true);
    void hide() { show(false); }
    bool shown() const;   // not hidden itself
    bool active() const;  // shown, and so is everything above it

    template <class T>
    Handle<T> add() {
        return as<T>(add(typeOf<T>));
    }
    // The component of this type, or of one derived from it, on this object; none if there is none.
    template <class T>
    Handle<T> get() const {
        return as<T>(get(typeOf<T>));
    }
    // The component of this type on this object, or else on the nearest one above that has it.
    template <class T>
    Handle<T> above() const {
        return as<T>(above(typeOf<T>));
    }
    // The component of this type on this object, or else on the first one below that has it, hidden or not.
    template <class T>
    Handle<T> below() const {
        return as<T>(below(typeOf<T>));
    }
    template <class T>
    List<Handle<T>> all() const {  // here and below, hidden or not
        List<Handle<T>> found;
        collect(typeOf<T>, [&found](Living& each) { found.add(static_cast<T*>(&each)); });
        return found;
    }

protected:
    Object() : Living(false) {}

private:
    template <class T>
    static Handle<T> as(AnyHandle found) {
        return static_cast<T*>(found.living());
    }
    AnyHandle add(const Type&), get(const Type&) const, above(const Type&) const, below(const Type&) const;
    void collect(const Type&, const Func<void(Living&)>& found) const;
    struct ObjectInside* inside = nullptr;  // the tree, the components, the flags
    friend struct Engine;
};
