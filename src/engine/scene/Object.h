#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Func.h"
#include "engine/base/Handle.h"
#include "engine/base/TypeOf.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Name.h"

class Component;

// A node of the scene with its place on the plane. Its data may be written at any time: drawing, touches and
// world positions are worked out from the present values whenever somebody asks.
class Object : public Living {
public:
    Name name{this}, tag{this};
    Layer layer = Layer::Default;

    // A rectangle hangs from two anchors in its parent's rectangle, given as fractions of it, (0, 0) bottom
    // left. `position` leads from there to the pivot. `size` is its size, or what it adds where the anchors
    // differ.
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, position, size, scale{1, 1};
    float angle = 0;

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
    List<Handle<Object>> children() const;               // as they are now
    Handle<Object> find(const std::string& path) const;  // "Window/Ok", hidden or not; none if there is none

    void show(bool on = true);
    void hide() { show(false); }
    bool shown() const;   // not hidden itself
    bool active() const;  // nor anything above it

    template <class T>
    Handle<T> add() {
        return as<T>(add(typeOf<T>));
    }
    template <class T>
    Handle<T> get() const {  // on this object
        return as<T>(get(typeOf<T>));
    }
    template <class T>
    Handle<T> above() const {  // here or the nearest above
        return as<T>(above(typeOf<T>));
    }
    template <class T>
    Handle<T> below() const {  // here or the first below, hidden or not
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
