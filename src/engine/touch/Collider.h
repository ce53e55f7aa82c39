#pragma once

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

// A shape that moves, turns and mirrors with its object. Disabled or hidden, it neither finds others nor is
// found. Searches use the present positions, and return colliders in the order in which they were made.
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

// The object with a Touchable whose collider is at this point. Of several, the one seen by the topmost camera
// counts, then the newest. Drawings that cover it are ignored: see touchedAt in TouchInput.h.
Handle<Object> surfaceAt(Vec2 screen);
