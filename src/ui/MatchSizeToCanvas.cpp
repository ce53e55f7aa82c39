#include "ui/MatchSizeToCanvas.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Canvas.h"

COMPONENT(MatchSizeToCanvas, Component)
FIELDS(MatchSizeToCanvas, ignoreMyCanvas)

void MatchSizeToCanvas::OnEnabled() {
    Handle<Object> from = ignoreMyCanvas ? object.parent() : Handle<Object>(object);
    auto canvas = from ? from->above<Canvas>() : nullptr;
    if (!canvas) return logWarning("no canvas above " + object.name + " to match its size to");
    Object& whole = canvas->object;
    object.pivot = whole.pivot;
    object.resize(whole.rect().size);
    object.moveWorld(whole.world());
}
