#pragma once

#include "engine/scene/Component.h"
#include "ui/controls/BadgeCount.h"

// Shows at most one badge: that of the first count that isn't 0.
class UiBadge : public Component {
public:
    struct Pair {
        Ref<BadgeCount> count;
        Handle<Object> badge;
    };
    List<Pair> pairs;  // the most important first

    void OnBadgeCountChange() { UpdateBadgeVisibility(); }
    void UpdateBadgeVisibility();

    void OnEnabled() override;
    void OnDisabled() override;
};
