#pragma once

#include "core/records/TileEntity.h"
#include "engine/base/Handle.h"

class DecoObject;

// A saved record together with the deco that stands for it. The record is the very one of the saved list:
// what is written here is saved.
struct Tile {
    Ref<TileData> data;
    Handle<DecoObject> deco;

    int CropId() const { return data->cropId; }
    bool IsSetCrop() const { return data->cropId > 0; }
    void SetCrop(int cropId, std::int64_t ripeAt);
    void Harvest();  // the field is empty again
};
