#include "ui/layout/UiMenuGroup.h"

#include <algorithm>
#include <cmath>

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiMenuGroup, Component)
FIELDS(UiMenuGroup, txtTitle, contents, background, header, bgBottomPadding)

using namespace RectTransformExtensions;

void UiMenuGroup::SetTitleText(const std::string& text) {
    if (txtTitle) txtTitle->text = text;
}

void UiMenuGroup::DestroyContents() {
    for (auto& child : contents->children()) destroyNow(child);
}

void UiMenuGroup::ResizeBackgroundAroundContents() {
    if (contents->childCount()) ResizeContents();
    float headerHeight = 0;
    if (header) headerHeight = header->rect().size.y + CalcTopAndBottomRelativeTo(*header, *background).to;
    float contentsTop = std::abs(CalcTopAndBottomRelativeTo(*contents, *background).from);
    background->resize(
        {background->rect().size.x, headerHeight + bgBottomPadding + contents->rect().size.y + contentsTop});
}

// Makes the contents reach from the top of the highest child to the bottom of the lowest one.
void UiMenuGroup::ResizeContents() {
    List<Handle<Object>> children = contents->children();
    Span all = CalcTopAndBottom(*children[0]);
    for (auto& child : children) {
        Span own = CalcTopAndBottom(*child);
        all = {std::max(all.from, own.from), std::min(all.to, own.to)};
    }
    Vec2 before = contents->rect().size;
    float height = all.from - all.to;
    contents->resize({before.x, height});
    for (auto& child : children)
        child->position.y += (height - before.y) * (1 - child->anchorMin.y) - all.from;
}
