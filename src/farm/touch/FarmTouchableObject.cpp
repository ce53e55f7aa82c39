#include "farm/touch/FarmTouchableObject.h"

#include "engine/base/Fields.h"
#include "engine/touch/Collider.h"

COMPONENT(FarmTouchableObject, Component)
FIELDS(FarmTouchableObject, partOf)

Handle<FarmTouchableObject> FarmTouchableObject::At(Vec2 world, Layer layer) {
    for (const Handle<Collider>& each : collidersAt(world, layer))
        if (auto found = each->object.get<FarmTouchableObject>())
            return found->partOf ? found->partOf : found;
    return nullptr;
}
