#include "farm/panels/SeedPanel.h"

#include "core/CountDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/panels/PictureCard.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(SeedPanel, DecoPanel)
FIELDS(SeedPanel, cardTemplate, cards)

void SeedPanel::SetUp(const Handle<DecoObject>& deco) {
    if (field == deco) return;
    field = deco;
    field->PlayTouchAnimation();
    for (const Handle<Object>& card : cards->children()) destroy(card);
    for (const Ref<ProductionItem>& seed : ProductionItemHolder::INSTANCE->FindByDecoId(field->decoId)) {
        if (seed->unlock_lv > UserDataManager::GetLevel()) continue;
        Handle<PictureCard> card = instantiate(cardTemplate, cards);
        card->object.name = "Seed" + std::to_string(seed->id);
        card->SetUp("item_" + std::to_string(seed->id), std::to_string(seed->coin_cost),
                    {this, [this, seed] { Plant(seed); }});
    }
}

void SeedPanel::Plant(const Ref<ProductionItem>& seed) {
    if (!CountDirectory::CheckHaveEnoughCoin(seed->coin_cost)) {
        const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
        PopupManager::Instance()->CreateOkPopup()->SetTitle(
            texts.GetText("popup_insufficient_status_title", texts.GetText("common_coin")));
        return;
    }
    auto crop = dynamic_cast<CropDecoObject*>(field.get());
    if (crop && crop->CreateCrop(seed->id)) {
        UserDataManager::UseCoin(seed->coin_cost);
        PlantSeedReq request;
        request.itemId = seed->id;
        request.x = crop->GetGridX(), request.y = crop->GetGridY();
        if (auto network = NetworkManager::Instance()) network->PlantSeed(request);
        if (auto characters = crop->grid->characters) characters->AddWateringCrop(crop);
    }
    Close();
}
