#include "engine/draw/Canvas.h"

#include "engine/base/Fields.h"

COMPONENT(Canvas, Component)
FIELDS(Canvas, order, sortingLayer, group, clip, touchable, alpha)

int Canvas::currentOrder() const {
    if (order != Inherit) return order;
    auto parent = object.parent();
    auto above = parent ? parent->above<Canvas>() : nullptr;
    return above ? above->orderInside() : 0;
}
