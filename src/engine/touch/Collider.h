#pragma once

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

// A shape that follows its object, mirrored and turned with it. Disabled or hidden, it neither finds others
// nor is found. Questions see every change that was made before them, also in the same call, and get their
// answers in the order in which the colliders were made.
class Collider : public Component {
public:
    List<List<Vec2>> outlines;  // in the object's own coordinates; none: its rectangle
    Event<Collider&> onMeet;    // once for each new overlap, whatever the layer
    List<Handle<Collider>> meets(Layer layer) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    List<Handle<Collider>> met;
    friend struct Meetings;
};
List<Handle<Collider>> collidersAt(Vec2 world, Layer layer);
List<Handle<Collider>> collidersIn(Rect world, Layer layer);  // also those that are only partly in it

// The object of a Touchable whose collider takes touches at this point, as long as no drawing covers it.
Handle<Object> surfaceAt(Vec2 screen);
