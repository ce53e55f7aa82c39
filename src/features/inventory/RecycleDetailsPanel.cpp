#include "features/inventory/RecycleDetailsPanel.h"

#include "core/Recycling.h"
#include "core/UserDataManager.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "features/inventory/UiDecoDetailsPanel.h"
#include "features/inventory/UiDecoRecycleYesNoPopup.h"
#include "features/inventory/UiRecycleHelpPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/UiAmountPicker.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(RecycleDetailsPanel, Component)
FIELDS(RecycleDetailsPanel, amount, points, btnRecycle)
HANDLERS(RecycleDetailsPanel, OnAmountChange, OnBtnNextRecycle, OnBtnHelp)

int RecycleDetailsPanel::DecoId() const { return object.get<UiDecoDetailsPanel>()->id(); }

void RecycleDetailsPanel::OnStarted() {
    amount->Init(0, UserDataManager::GetDecoCount(DecoId()), 0);
    OnAmountChange();
}
void RecycleDetailsPanel::OnAmountChange() {
    points->SetCount("+" + formatAmount(Recycling{DecoId(), amount->amount}.Points()));
    btnRecycle->interactable = amount->amount > 0;
}

void RecycleDetailsPanel::OnBtnNextRecycle() {
    Recycling recycling{DecoId(), amount->amount};
    auto refuse = [](const char* key) { PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(key); };
    if (UserDataManager::IsFavoriteDeco(recycling.decoId)) return refuse("menu_deco_recycle_favorite_cant");
    if (!recycling.HasRoom()) return refuse("menu_deco_recycle_popup_exceed_point_limit");
    PopupManager::Instance()->CreatePopup<UiDecoRecycleYesNoPopup>(true)->Init(recycling);
}
void RecycleDetailsPanel::OnBtnHelp() { PopupManager::Instance()->CreatePopup<UiRecycleHelpPopup>(true); }
