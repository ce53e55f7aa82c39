#include "ui/layout/UiCanvasArea.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Scenes.h"
#include "ui/layout/UiSafeArea.h"

COMPONENT(UiCanvasArea, Component)
HANDLERS(UiCanvasArea, CloseArea, GotoTitle)

Layer UiCanvasArea::GetCanvasAreaLayer(const Object& inside) {
    auto parent = inside.parent();
    auto area = parent ? parent->above<UiCanvasArea>() : nullptr;
    return area ? area->object.layer : NO_LAYER;
}

void UiCanvasArea::OnCreated() {
    object.resize({float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)});
    auto page = object.child(0);
    if (auto safe = page->find("CanvasSafeArea")) UiSafeArea::AdjustRectTransform(*safe);
    raycaster = page->get<Canvas>();
}

void UiCanvasArea::SetRaycasterEnabled(bool enabled) { raycaster->touchable = enabled; }
void UiCanvasArea::GotoTitle() { loadScene("TitleScene"); }
