#pragma once

#include "engine/base/Handle.h"

class UiBadge;

// How much of something waits for the player: new items, unread letters. Whoever counts and all badges that
// show it share the one of its name.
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
