#pragma once

#include "engine/base/List.h"

// A deco on the farm, crop fields with their crops included. `x` and `y` are its anchor: of the cells
// that it covers, the one where both are smallest. There is at most one record for an anchor.
struct TileData {
    static constexpr int NO_CROP = -1;

    int x = 0, y = 0;
    int decoId = 0;
    bool flip = false;
    int cropId = 0;             // 0 or less: nothing grows there
    std::int64_t cropTime = 0;  // when the crop is ripe

    TileData() = default;
    TileData(int deco, int column, int row, int crop = NO_CROP)
        : x(column), y(row), decoId(deco), cropId(crop) {}
};

struct TileEntity {
    List<Ref<TileData>> tileData;
};
