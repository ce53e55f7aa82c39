#pragma once

#include "farm/grid/FarmRecords.h"

// The farm of a player who is visited, as the server's last answer had it.
class VisitedFarmRecords : public FarmRecords {
public:
    bool IsOwn() const override { return false; }
    List<Ref<TileData>> Tiles() const override;
    bool IsExpanded(int areaId) const override;
    int BackgroundId() const override;
    Ref<ProductionTreeData> Tree(const PlacedDeco& deco) const override;
    Ref<ProductionData> Production(ProductionType type, int x, int y) const override;
    bool IsUnderBuild(const PlacedDeco& deco) const override;
    std::int64_t BuildStartTime(const PlacedDeco& deco) const override;
    std::int64_t BuildEndTime(const PlacedDeco& deco) const override;

protected:
    List<int> SelectedDresses() const override;
};
