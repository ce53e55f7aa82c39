#include "ui/lists/ScrollContentsExpander.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/touch/ScrollView.h"
#include "ui/lists/ScrollGroupContentManager.h"

COMPONENT(ScrollContentsExpander, Component)
FIELDS(ScrollContentsExpander, contentManager, speed)

void ScrollContentsExpander::StartExpanding(float amount, bool upwards) {
    amountToExpand = amount;
    isUpwards = upwards;
}

void ScrollContentsExpander::OnUpdate() {
    if (amountToExpand == 0) return;
    float most = speed * frame.seconds, step = std::clamp(amountToExpand, -most, most);
    amountToExpand -= step;
    Object& content = *object.get<ScrollView>()->content;
    content.resize(content.rect().size + Vec2{0, step});
    if (!isUpwards) return;
    for (auto& child : content.children()) child->position.y -= step;
    if (contentManager) contentManager->topPadding += step;
}
