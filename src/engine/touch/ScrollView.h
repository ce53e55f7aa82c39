#pragma once

#include "engine/base/Rect.h"
#include "engine/touch/Touchable.h"

// A view whose content the player scrolls by dragging it; released, it glides on. Code may move and resize
// content and view at any time, also while a finger holds them: the content goes on from where it was put.
// Derive to refuse drags (OnTouch) or to do something right after its own work of each frame (OnLateUpdate).
class ScrollView : public Touchable {
public:
    enum class Edge { Free, Elastic, Clamped } edge = Edge::Elastic;
    Handle<Object> content;
    Handle<Object> view;  // none: the object itself
    bool horizontal = true, vertical = true;
    bool inertia = true;
    float deceleration = 0.135f;  // what is left of the speed after a second
    float wheelStep = 60;
    // Width of the fading at edges that hide more of the content; only for a view whose canvas clips.
    float softEdge = 0;
    Vec2 velocity;  // of the content, in units a second
    // With `progress`, after content or view have moved or changed their size, by the player or by code.
    Event<Vec2> onScroll;

    Vec2 progress() const;  // 0 to 1 on each axis; (0, 1) is the top left
    void setProgress(Vec2 to);
    void showInMiddle(const Object& what);  // something in the content, as far as the edges allow
    // Lets `change` add, remove and resize things in a list. The first of them that begins in sight stays in
    // its place, as far as the edges allow, so that the player can read on.
    void changeInPlace(const Func<void()>& change);
    bool dragging() const { return holder != nobody; }
    void stop();  // ends the drag and the glide

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    static constexpr int nobody = -100;
    struct Place {
        Vec2 position;
        Rect content, view;  // in the view's own coordinates, the content at least as large as the view
        bool operator==(const Place& o) const {
            return position == o.position && content.size == o.content.size && view.size == o.view.size;
        }
    };
    Place place() const;
    Vec2 wayBack(const Place& now, Vec2 after) const;
    void halt(Pointer& pointer);
    void grab(const Pointer& pointer);
    void follow(const Pointer& pointer);
    void glide(float seconds);
    void moveBy(Vec2 way);
    void softenEdges(const Place& now) const;

    int holder = nobody;  // the pointer that drags it
    Vec2 pointerAt;       // the pointer's last known place in the world
    Vec2 wanted, put;     // where the finger wants the content, and where the edges allowed it to be
    Place told;           // when onScroll was last raised
    bool hasTold = false;
};
