#include "farm/grid/ShownFarm.h"

#include "farm/decos/CropDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/GridController.h"

template <class Kind>
static void forEach(const Handle<GridController>& grid, void (Kind::*ripen)()) {
    if (!grid) return;
    for (const Ref<Tile>& tile : grid->GetTileList())
        if (auto deco = dynamic_cast<Kind*>(tile->deco.get())) (deco->*ripen)();
}
void ShownFarm::RipenCrops() { forEach(grid, &CropDecoObject::JustShorteningCropTime); }
void ShownFarm::RipenTrees() { forEach(grid, &TreeDecoObject::JustShorteningStartTime); }
