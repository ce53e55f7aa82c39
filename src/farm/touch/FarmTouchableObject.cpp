#include "farm/touch/FarmTouchableObject.h"

#include "engine/base/Fields.h"
#include "engine/touch/Collider.h"

COMPONENT(FarmTouchableObject, Component)

Handle<FarmTouchableObject> FarmTouchableObject::At(Vec2 world, Layer layer) {
    for (const Handle<Collider>& each : collidersAt(world, layer))
        if (auto found = each->object.above<FarmTouchableObject>()) return found;
    return nullptr;
}
