#pragma once

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

class Collider : public Component {  // a shape that follows its object
public:
    List<List<Vec2>> outlines;  // none: the object's rectangle
    Event<Collider&> onMeet;    // once for each new overlap, if anybody listens
    List<Handle<Collider>> meets(Layer layer) const;
};
List<Handle<Collider>> collidersAt(Vec2 world, Layer layer);
List<Handle<Collider>> collidersIn(Rect world, Layer layer);
