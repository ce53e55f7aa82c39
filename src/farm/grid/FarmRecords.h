#pragma once

#include "core/UserDataManager.h"

enum class ProductionType;

// The records of one farm: the player's own, or that of a player who is visited. Everything on a farm asks
// here, so that the same code shows both.
class FarmRecords {
public:
    virtual ~FarmRecords() = default;
    virtual bool IsOwn() const = 0;  // only an own farm changes, earns, and tells the server

    virtual List<Ref<TileData>> Tiles() const = 0;
    virtual bool IsExpanded(int areaId) const = 0;
    virtual int BackgroundId() const = 0;
    int DressOf(int charaId) const;  // what the character wears on this farm

    virtual Ref<ProductionTreeData> Tree(const PlacedDeco& deco) const = 0;
    virtual Ref<ProductionData> Production(ProductionType type, int x, int y) const = 0;  // null: none there
    virtual bool IsUnderBuild(const PlacedDeco& deco) const = 0;
    virtual std::int64_t BuildStartTime(const PlacedDeco& deco) const = 0;
    virtual std::int64_t BuildEndTime(const PlacedDeco& deco) const = 0;

protected:
    virtual List<int> SelectedDresses() const = 0;  // null: unknown
    static Ref<ProductionData> AtCell(const List<Ref<ProductionData>>& records, int x, int y);
};
