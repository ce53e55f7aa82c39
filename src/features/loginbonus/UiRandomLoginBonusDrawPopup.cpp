#include "features/loginbonus/UiRandomLoginBonusDrawPopup.h"

#include "core/GameData.h"
#include "core/records/LoginBonusData.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/scene/Templates.h"
#include "features/loginbonus/RandomLoginBonusManager.h"
#include "features/loginbonus/SlotDrawAnimationGroup.h"
#include "features/loginbonus/UiRandomLoginBonusGetPopup.h"
#include "net/wire/LoginBonusApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiRandomLoginBonusDrawPopup, Component)
FIELDS(UiRandomLoginBonusDrawPopup, drawStartWindow, slotAnimationGroupParent, slotDrawAnimationGroupTemplate)
HANDLERS(UiRandomLoginBonusDrawPopup, OnDrawStartButtonClicked, OnBack)

using Manager = RandomLoginBonusManager;

void UiRandomLoginBonusDrawPopup::OnBack() {
    if (basicBonusReceiveRes)
        OnOkButtonClicked();
    else
        OnDrawStartButtonClicked();
}
void UiRandomLoginBonusDrawPopup::OnDrawStartButtonClicked() {
    if (!drawing.running() && !basicBonusReceiveRes) drawing = start(StartDraw());
}

Routine UiRandomLoginBonusDrawPopup::StartDraw() {
    std::int64_t at = offered.OfTaking();
    // The draw isn't due after all if the server has put the game's clock back meanwhile.
    if (!GameData::INSTANCE->randomLoginBonusData->CanDrawRandomLoginBonus(at)) {
        object.get<UiPopupScript>()->Close();
        co_return;
    }
    object.get<UiPopupScript>()->DisableBlockerClose();
    InputBlock block("randomloginbonusdraw");
    auto reply = Manager::ReceiveRandomLoginBonus(at);
    co_await reply;
    if (!reply.ok()) co_return;
    Manager::ApplyRandomBonusBasicBonusToData(**reply);
    co_await block.ReleaseAndWait();
    basicBonusReceiveRes = *reply;
    ShowDrawAnimation();
}

void UiRandomLoginBonusDrawPopup::ShowDrawAnimation() {
    drawStartWindow->hide();
    int won = randomInt(0, SlotDrawAnimationGroup::CANDIDATE_SLOT_COUNT);
    List<Ref<LoginBonusItem>> candidates;
    for (int i = 0; i < SlotDrawAnimationGroup::CANDIDATE_SLOT_COUNT; ++i)
        candidates.add(Manager::CreateMainRandomBonusData(
            i, i == won ? *basicBonusReceiveRes->GetReceivedRandomLoginBonus() : *Manager::DrawAtRandom()));
    instantiate(slotDrawAnimationGroupTemplate, slotAnimationGroupParent)
        ->ShowDrawAnimation(candidates, won, {this, &UiRandomLoginBonusDrawPopup::OnOkButtonClicked});
}

void UiRandomLoginBonusDrawPopup::OnOkButtonClicked() {
    if (object.get<UiPopupScript>()->IsClosing()) return;
    PopupManager::Instance()->CreatePopup<UiRandomLoginBonusGetPopup>(true)->Init(basicBonusReceiveRes);
    object.get<UiPopupScript>()->Close();
}
