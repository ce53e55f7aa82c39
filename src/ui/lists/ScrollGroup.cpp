#include "ui/lists/ScrollGroup.h"

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"

COMPONENT(ScrollGroup, Component)

void ScrollGroup::OnCreated() {
    canvas = object.get<Canvas>();
    if (!canvas) canvas = object.add<Canvas>();
}

void ScrollGroup::AddObject(Handle<Object> entry) {
    if (entry->parent().get() != &object) entry->setParent(object, true);
}

void ScrollGroup::RefreshDimensionsAndPosition() { RectTransformExtensions::ResizeToContents(object); }
void ScrollGroup::SetCanvasAndRaycasterEnabled(bool enabled) { canvas->enable(enabled); }
bool ScrollGroup::canvasEnabled() const { return canvas->enabled(); }
