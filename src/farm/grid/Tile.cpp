#include "farm/grid/Tile.h"

void Tile::SetCrop(int cropId, std::int64_t ripeAt) {
    data->cropId = cropId;
    data->cropTime = ripeAt;
}
void Tile::Harvest() { SetCrop(-1, 0); }
