#include "features/social/ProfileRequests.h"

#include <algorithm>
#include <utility>

void ProfileRequests::Watch(float seconds, const List<int>& loading) {
    Map<int, float> now;
    for (int id : loading) {
        if (asked.has(id) || batch.has(id)) continue;
        float time = inSight.has(id) ? inSight.get(id) + seconds : 0;
        if (time < wait || batch.size() >= most) {
            now.set(id, time);
            continue;
        }
        if (!batch.size()) batchAge = 0;
        batch.add(id);
    }
    inSight = now;
}

// Adds the nearest players on both sides of the first one.
void ProfileRequests::AddNearest(const List<int>& all, const Func<bool(int)>& isKnown) const {
    int from = std::max(all.indexOf(batch[0]), 0);
    for (int way = 1; way < all.size() && batch.size() < std::min(usual, most); ++way)
        for (int at : {from - way, from + way})
            if (at >= 0 && at < all.size() && batch.size() < most && !batch.has(all[at]) && !isKnown(all[at]))
                batch.add(all[at]);
}

List<int> ProfileRequests::Next(float seconds, const List<int>& loading, const List<int>& all,
                                const Func<bool(int)>& isKnown) {
    Watch(seconds, loading);
    if (asked.size() || !batch.size()) return {};
    batchAge += seconds;
    if (batchAge < wait) return {};
    AddNearest(all, isKnown);
    asked = std::exchange(batch, {});
    return asked;
}
