#pragma once

#include "engine/base/Handle.h"

class UiBadge;

// How much of something waits for the player, such as new items or unread letters. Each is a named asset
// (content/assets/badges.yaml), which the code that counts and all badges that show the count share.
class BadgeCount {
public:
    int count = 0;

    void SetCount(int to) { AddToCount(to - count); }
    void AddToCount(int more);
    void RegisterListener(Handle<UiBadge> badge) { aggregates.add(badge); }
    void UnregisterListener(Handle<UiBadge> badge) { aggregates.remove(badge); }

private:
    List<Handle<UiBadge>> aggregates;
};
