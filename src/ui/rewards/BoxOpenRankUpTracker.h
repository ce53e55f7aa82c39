#pragma once

#include "engine/base/Map.h"

// Counts decos while several boxes are opened in a row, so that each one's meter begins where the one before
// has ended. Call Init before the first box.
class BoxOpenRankUpTracker {
public:
    static constexpr int UNTRACKED = -1;
    static BoxOpenRankUpTracker& Instance();

    void Init() { trackedDecos = {}; }
    bool ContainsDeco(int decoId) const { return trackedDecos.has(decoId); }
    int GetDecoCount(int decoId) const { return trackedDecos.get(decoId, UNTRACKED); }
    void UpdateDecoAmount(int decoId, int amount) { trackedDecos.set(decoId, amount); }

private:
    Map<int, int> trackedDecos;
};
