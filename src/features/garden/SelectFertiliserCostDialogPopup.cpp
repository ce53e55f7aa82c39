#include "features/garden/SelectFertiliserCostDialogPopup.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(SelectFertiliserCostDialogPopup, Component)
FIELDS(SelectFertiliserCostDialogPopup, useJewelButton, useFertiliserItemButton, jewelCostText, itemCountText,
       itemCount, seedImage)
HANDLERS(SelectFertiliserCostDialogPopup, OnUseJewel, OnUseItem, OnNotUse)

void SelectFertiliserCostDialogPopup::Init(int seedItemId, int jewelsForSeed,
                                           const Action<Fertiliser>& onChosen) {
    chosen = onChosen;
    seedImage->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, seedItemId);
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    int jewels = settings.FindValueByKey("secret_field_fertiliser_jewel_cost");
    int owned = UserDataManager::GetItemCount(settings.FindValueByKey("secret_field_fertiliser_item_id"));
    jewelCostText->text = formatAmount(jewels);
    useJewelButton->interactable = UserDataManager::GetTotalJewel() >= jewels + jewelsForSeed;
    useFertiliserItemButton->interactable = owned > 0;
    itemCount->show(owned > 0);
    itemCountText->text = formatAmount(owned);
}

void SelectFertiliserCostDialogPopup::Choose(Fertiliser fertiliser) {
    auto popup = object.get<UiPopupScript>();
    if (popup->IsClosing()) return;
    popup->Close();
    chosen(fertiliser);
}
