#include "ui/layout/UiContentsParent.h"

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiContentsParent, Component)
FIELDS(UiContentsParent, paddingLeft, paddingTop, paddingRight, paddingBottom, doNotResizeWidth,
       doNotResizeHeight, contents)

void UiContentsParent::ResizeAroundContents() {
    auto text = contents->get<Text>();
    Vec2 inner = text ? text->preferredSize() : contents->rect().size, before = object.rect().size;
    Vec2 now = inner + Vec2{paddingLeft + paddingRight, paddingTop + paddingBottom};
    if (doNotResizeWidth) now.x = before.x;
    if (doNotResizeHeight) now.y = before.y;
    object.resize(now);

    Handle<Object> child = contents;  // becomes the direct child that holds the contents
    while (child->parent().get() != &object) child = child->parent();
    // The child stays where it is, although its anchor moves with the object's new size.
    child->position += (now - before) * (object.pivot - child->anchorMin);
}

void UiContentsParent::CalcPadding() {
    Vec2 corner = RectTransformExtensions::CalcTopLeftAnchoredPosRelativeTo(*contents, object);
    Vec2 size = object.rect().size, inner = contents->rect().size;
    paddingLeft = corner.x;
    paddingTop = -corner.y;
    paddingRight = size.x - corner.x - inner.x;
    paddingBottom = size.y + corner.y - inner.y;
}
