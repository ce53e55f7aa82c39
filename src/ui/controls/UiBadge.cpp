#include "ui/controls/UiBadge.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiBadge, Component)
FIELDS(UiBadge, pairs)
FIELDS(UiBadge::Pair, count, badge, number)

void UiBadge::OnEnabled() {
    for (Pair& each : pairs) each.count->RegisterListener(*this);
    UpdateBadgeVisibility();
}

void UiBadge::OnDisabled() {
    for (Pair& each : pairs) each.count->UnregisterListener(*this);
}

void UiBadge::UpdateBadgeVisibility() {
    bool isShowing = false;
    for (Pair& each : pairs) {
        bool show = !isShowing && each.count->count > 0;
        each.badge->show(show);
        if (each.number) each.number->text = std::to_string(std::min(each.count->count, MOST));
        isShowing |= show;
    }
}
