#include "ui/ScrollContentResizer.h"

#include <algorithm>

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"

COMPONENT(ScrollContentResizer, Component)
FIELDS(ScrollContentResizer, paddingBottom)
HANDLERS(ScrollContentResizer, Resize)

void ScrollContentResizer::Resize() {
    List<float> bottoms;
    for (auto& child : object.children())
        bottoms.add(RectTransformExtensions::CalcTopLeftAnchoredPos(*child).y -
                    child->rect().size.y * child->scale.y);
    if (!bottoms.size()) return;
    float lowest = bottoms[0];
    for (float bottom : bottoms) lowest = std::min(lowest, bottom);
    object.resize({object.rect().size.x, paddingBottom - lowest});
}
