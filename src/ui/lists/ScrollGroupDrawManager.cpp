#include "ui/lists/ScrollGroupDrawManager.h"

#include <algorithm>

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/touch/ScrollView.h"
#include "ui/lists/ScrollGroup.h"

COMPONENT(ScrollGroupDrawManager, Component)
FIELDS(ScrollGroupDrawManager, contentBottomPadding)

static const Object& viewOf(const ScrollView& scroll) { return scroll.view ? *scroll.view : scroll.object; }

List<Handle<ScrollGroup>> ScrollGroupDrawManager::scrollGroups() const {
    List<Handle<ScrollGroup>> groups;
    for (auto& child : scrollRect()->content->children())
        if (auto group = child->get<ScrollGroup>()) groups.add(group);
    return groups;
}

void ScrollGroupDrawManager::OnStarted() {
    ForceAllScrollGroupsRefreshDimensionsAndPos();
    AdjustContentPanelSize();
}

void ScrollGroupDrawManager::ForceAllScrollGroupsRefreshDimensionsAndPos() {
    for (auto& group : scrollGroups()) group->RefreshDimensionsAndPosition();
}

void ScrollGroupDrawManager::AdjustContentPanelSize() {
    Object& content = *scrollRect()->content;
    float lowest = 0;
    for (auto& child : content.children())
        if (child->shown()) lowest = std::min(lowest, RectTransformExtensions::CalcTopAndBottom(*child).to);
    float height = std::max(contentBottomPadding - lowest, viewOf(*scrollRect()).rect().size.y);
    if (Vec2 size = content.rect().size; size.y != height) content.resize({size.x, height});
}

// After the scroll view has moved its content.
void ScrollGroupDrawManager::OnLateUpdate() {
    const Object &content = *scrollRect()->content, &view = viewOf(*scrollRect());
    Rect seen = content.toWorld().inverse().around(view.toWorld().around(view.rect()));
    for (auto& group : scrollGroups()) {
        const Object& o = group->object;
        Rect own = o.rect();
        bool isSeen = seen.meets({o.local() + own.min * o.scale, own.size * o.scale});
        if (isSeen != group->canvasEnabled()) group->SetCanvasAndRaycasterEnabled(isSeen);
    }
}
