#include "ui/lists/ScrollViewVertScrollLocker.h"

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/touch/ScrollView.h"

COMPONENT(ScrollViewVertScrollLocker, Component)

void ScrollViewVertScrollLocker::LockIfSmallerThanViewport() {
    auto scroll = object.get<ScrollView>();
    if (auto layout = scroll->content->get<AutoLayout>()) layout->layout();  // around its current text
    const Object& view = scroll->view ? *scroll->view : object;
    scroll->vertical = scroll->content->rect().size.y > view.rect().size.y;
}
