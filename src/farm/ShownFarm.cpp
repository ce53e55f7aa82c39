#include "farm/ShownFarm.h"

#include "farm/CropDecoObject.h"
#include "farm/GridController.h"
#include "farm/TreeDecoObject.h"

template <class Kind>
static void forEach(const Handle<GridController>& grid, void (Kind::*ripen)()) {
    if (!grid) return;
    for (const Ref<Tile>& tile : grid->GetTileList())
        if (auto deco = dynamic_cast<Kind*>(tile->deco.get())) (deco->*ripen)();
}
void ShownFarm::RipenCrops() { forEach(grid, &CropDecoObject::JustShorteningCropTime); }
void ShownFarm::RipenTrees() { forEach(grid, &TreeDecoObject::JustShorteningStartTime); }
