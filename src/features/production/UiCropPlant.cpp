#include "features/production/UiCropPlant.h"

#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/CanPay.h"
#include "features/production/SeedIcon.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"
#include "ui/lists/UiRowPages.h"

COMPONENT(UiCropPlant, FarmRow)
FIELDS(UiCropPlant, seedTemplate, seeds)
HANDLERS(UiCropPlant, OnLevelChange)

void UiCropPlant::SetUp(const Handle<DecoObject>& deco) {
    FarmRow::SetUp(deco);
    if (!seeds->row->childCount()) AddSeeds();
}

// Adds the seeds up to the first one that needs a higher level, as something to look forward to.
void UiCropPlant::AddSeeds() {
    int level = UserDataManager::GetLevel(), known = seeds->row->childCount(), number = 0;
    for (const Ref<ProductionItem>& row :
         ProductionItemHolder::INSTANCE->FindInOrderOfLevels(touched->decoId)) {
        if (number++ >= known) instantiate(seedTemplate, seeds->row)->SetUp(row);
        if (row->unlock_lv > level) break;
    }
    constexpr int BESIDE_THE_FRIEND = 2;  // packets that leave room for the character
    seeds->Refresh();
    FitWidth(seeds->Width(), seeds->row->childCount() <= BESIDE_THE_FRIEND);
}
void UiCropPlant::OnLevelChange() {
    if (!touched) return;
    for (const Handle<SeedIcon>& each : seeds->row->all<SeedIcon>()) each->Refresh();
    AddSeeds();
}

bool UiCropPlant::IsBusy() const { return seeds->IsTurning(); }

// ---- Planting
bool UiCropPlant::Use(FarmRowItem& item, const Handle<DecoObject>& deco) {
    Handle<CropDecoObject> field = deco->object.get<CropDecoObject>();
    if (!field || field->IsSetCrop()) return false;
    if (CreateCrop(field, static_cast<SeedIcon&>(item).Seed())) return true;
    LetGo();
    return false;
}
// canPay() calls this again after coins were bought, or after flying ones have landed: some may still be
// missing then.
bool UiCropPlant::CreateCrop(const Handle<CropDecoObject>& field, const Ref<ProductionItem>& seed) {
    if (!canPay({}, seed->coin_cost, {field, [field, seed] {
                                          if (CreateCrop(field, seed)) FarmEvent::Instance->Deselect();
                                      }}))
        return false;
    if (!field->CreateCrop(seed->id)) return false;
    UserDataManager::UseCoin(seed->coin_cost);
    PlantSeedReq request;
    request.itemId = seed->id;
    request.x = field->GetGridX();
    request.y = field->GetGridY();
    if (auto network = NetworkManager::Instance()) network->PlantSeed(request);
    field->grid->characters->AddWateringCrop(field);
    return true;
}

// In the tutorial, the row stays open until something grows in every field.
Handle<DecoObject> UiCropPlant::StillNeededBy() const {
    if (!service<TutorialState>().IsTutorial()) return nullptr;
    Ref<Tile> empty = FarmEvent::Instance->grid->GetTileList().find([](const Ref<Tile>& tile) {
        auto field = dynamic_cast<CropDecoObject*>(tile->deco.get());
        return field && !field->IsSetCrop();
    });
    return empty ? empty->deco : nullptr;
}
