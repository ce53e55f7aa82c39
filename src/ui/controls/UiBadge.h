#pragma once

#include "engine/scene/Component.h"
#include "ui/controls/BadgeCount.h"

class Text;

// Shows at most one badge: that of the first count that isn't 0.
class UiBadge : public Component {
public:
    struct Pair {
        Ref<BadgeCount> count;
        Handle<Object> badge;
        Handle<Text> number;  // none where the badge only says that there is something
    };
    List<Pair> pairs;  // the most important first

    void OnBadgeCountChange() { UpdateBadgeVisibility(); }
    void UpdateBadgeVisibility();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    static constexpr int MOST = 99;  // the largest number that a badge has room for
};
