#include "ui/layout/UiCanvasSortingOrderContainer.h"

#include "engine/base/Log.h"
#include "engine/draw/Canvas.h"

int UiCanvasSortingOrderContainer::CanvasSortingOrder(const Object& object) {
    auto parent = object.parent();
    if (auto canvas = parent ? parent->above<Canvas>() : nullptr) return canvas->orderInside();
    for (; parent; parent = parent->parent()) logWarning("PARENT: " + parent->name);
    logWarning(object.name + "のCanvasが見つからなかった");  // "no Canvas was found"
    return 0;
}
