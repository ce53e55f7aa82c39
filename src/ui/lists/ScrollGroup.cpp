#include "ui/lists/ScrollGroup.h"

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "ui/layout/UiCanvasArea.h"

COMPONENT(ScrollGroup, Component)

void ScrollGroup::OnCreated() {
    canvas = object.get<Canvas>();
    if (!canvas) canvas = object.add<Canvas>();
    Layer layer = UiCanvasArea::GetCanvasAreaLayer(object);
    if (layer != UiCanvasArea::NO_LAYER) object.layer = layer;
}

void ScrollGroup::AddObject(Handle<Object> entry) {
    if (entry->parent().get() != &object) entry->setParent(object, true);
}

void ScrollGroup::RefreshDimensionsAndPosition() { RectTransformExtensions::ResizeToContents(object); }
void ScrollGroup::SetCanvasAndRaycasterEnabled(bool enabled) { canvas->enable(enabled); }
bool ScrollGroup::canvasEnabled() const { return canvas->enabled(); }
