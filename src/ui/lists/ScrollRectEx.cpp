#include "ui/lists/ScrollRectEx.h"

#include "engine/base/Fields.h"

COMPONENT(ScrollRectEx, ScrollView)
FIELDS(ScrollRectEx, disableDragging)

void ScrollRectEx::OnTouch(Kind kind, Pointer& pointer) {
    if (kind != BeginDrag || !disableDragging) ScrollView::OnTouch(kind, pointer);
}

void ScrollRectEx::OnLateUpdate() {
    ScrollView::OnLateUpdate();
    OnPostStep();
}
