#pragma once

#include "engine/touch/Touchable.h"

// Its content moves under the finger and glides on. Content and view may be moved and resized at any time.
class ScrollView : public Touchable {
public:
    enum class Edge { Free, Elastic, Clamped } edge = Edge::Elastic;
    Handle<Object> content, view;
    bool horizontal = true, vertical = true, inertia = true;
    float deceleration = 0.135f;
    Vec2 velocity;
    Event<Vec2> onScroll;   // the content has moved, whoever moved it
    Vec2 progress() const;  // (0, 1) is the top left
    void setProgress(Vec2 to);
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnLateUpdate() override;
};
