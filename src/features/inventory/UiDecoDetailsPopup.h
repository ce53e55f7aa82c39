#pragma once

#include "engine/scene/Component.h"

class Image;
class UiDecoRankPanel;

// A series of decos, from the plain one to the finest: the ranks that are reached, the next one, and shadows
// of those beyond it.
class UiDecoDetailsPopup : public Component {
public:
    Handle<Object> ranks, lockedGroup, lockedRanks;
    Handle<UiDecoRankPanel> rankPanel, nextRankPanel;
    Handle<Image> lockedRank;

    static void Open(int decoId);  // with any deco of the series
    void OnSeriesChange(int decoId, int ignored);

private:
    void Refresh();
    int originDecoId = 0;
};
