#include "features/inventory/UiDecoRecycleYesNoPopup.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/Recycling.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/inventory/ExchangePicture.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiRecycleHelpPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiDecoRecycleYesNoPopup, Component)
FIELDS(UiDecoRecycleYesNoPopup, picture, txtRemainingRankUp, txtBonus)
HANDLERS(UiDecoRecycleYesNoPopup, OnBtnHelp)

static void askAgain(const Recycling& recycling, int rarity) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popups = PopupManager::Instance();
    auto popup = popups->CreateYesNoPopup({popups, [recycling] { ThingDealings::Recycle(recycling); }});
    popup->SetBodyText(
        texts.GetText("menu_deco_recycle_popup_final_check_text", texts.GetRarityName(rarity)));
    popup->SetButtonTextFromKey("menu_deco_recycle_text", "common_cancel");
    popup->yesButton->forceMutePlayedSE = true;  // recycling has a sound of its own
}

void UiDecoRecycleYesNoPopup::Init(const Recycling& recycling) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    const DecoHolder& decos = *DecoHolder::INSTANCE;
    const Deco& deco = *decos.FindById(recycling.decoId);
    picture->Show(sprites.GetGroupSprite(SpriteGroupType::DECO_THUMB, deco.id), recycling.count,
                  sprites.GetPresentSprite(PresentType::RECYCLE_POINT, 0), recycling.Points());

    Ref<Deco> locked = decos.FindRankDecos(deco.id).find(
        [](const Ref<Deco>& form) { return !UserDataManager::GetDecoIsRankUnlocked(form->id); });
    txtRemainingRankUp->object.show(bool(locked));
    if (locked) txtRemainingRankUp->SetSubstitution(std::to_string(locked->arrange_rank));
    Ref<DecoArrangeRank> rank =
        DecoArrangeRankHolder::INSTANCE->FindByRankRarity(deco.arrange_rank, deco.rarity);
    txtBonus->show(rank && rank->bonus_recycle_point > 0);

    auto question = object.get<UiYesNoPopup>();
    question->yesButton->interactable = recycling.HasRoom();
    question->yesButton->forceMutePlayedSE = deco.rarity <= Rarity::RARE;
    question->SetUp({PopupManager::Instance(),
                     [recycling, rarity = deco.rarity] {
                         if (rarity > Rarity::RARE)
                             askAgain(recycling, rarity);
                         else
                             ThingDealings::Recycle(recycling);
                     }},
                    {});
}

void UiDecoRecycleYesNoPopup::OnBtnHelp() { PopupManager::Instance()->CreatePopup<UiRecycleHelpPopup>(true); }
