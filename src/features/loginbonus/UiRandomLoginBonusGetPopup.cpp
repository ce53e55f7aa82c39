#include "features/loginbonus/UiRandomLoginBonusGetPopup.h"

#include "core/records/LoginBonusData.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/scene/Templates.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "features/loginbonus/RandomLoginBonusManager.h"
#include "features/loginbonus/SlotDrawAnimationGroup.h"
#include "features/loginbonus/UiRandomLoginBonusAllCompletePopup.h"
#include "net/wire/LoginBonusApi.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/UiVideoButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiRandomLoginBonusGetPopup, Component)
FIELDS(UiRandomLoginBonusGetPopup, receivedMainBonusSlot, arrowLeftMainBonusSlot, arrowRightMainBonusSlot,
       arrowRightAddBonusSlot, videoButton, bonusGetWindow, slotDrawAnimationGroupParent,
       slotDrawAnimationGroupTemplate)
HANDLERS(UiRandomLoginBonusGetPopup, OnVideoButtonClicked, OnBack)

using Manager = RandomLoginBonusManager;

void UiRandomLoginBonusGetPopup::Init(const Ref<RandomLoginBonusReceiveRes>& basic) {
    basicBonusReceiveRes = basic;
    Ref<LoginBonusItem> present =
        Manager::CreateMainRandomBonusData(0, *basic->GetReceivedRandomLoginBonus());
    for (auto& slot : {receivedMainBonusSlot, arrowLeftMainBonusSlot, arrowRightMainBonusSlot})
        slot->Init(present, false, false, true);
    arrowRightAddBonusSlot->Init(nullptr, false, false);
    object.get<UiPopupScript>()->onCloseEvent.add({this, &UiRandomLoginBonusGetPopup::ShowReceiveAnimation});
}

void UiRandomLoginBonusGetPopup::OnBack() {
    if (addBonusReceiveRes)
        ShowAllReceiveCompletePopup();
    else
        object.get<UiPopupScript>()->BackClose();
}

// ---- The second present
void UiRandomLoginBonusGetPopup::OnVideoButtonClicked() {
    if (videoButton->IsReady() && !drawing.running())
        ServicePopups::CreateRewardVideoPopup(videoButton->video,
                                              {this, &UiRandomLoginBonusGetPopup::OnVideoWatched});
}
void UiRandomLoginBonusGetPopup::OnVideoWatched(bool isEarned) {
    if (isEarned) drawing = start(DrawSecond());
}

Routine UiRandomLoginBonusGetPopup::DrawSecond() {
    InputBlock block("randomloginbonusdraw");
    bonusGetWindow->hide();
    object.get<UiPopupScript>()->DisableBlockerClose();
    auto reply = Manager::ReceiveAddBonus(*basicBonusReceiveRes);
    co_await reply;
    if (!reply.ok()) co_return;
    Manager::ApplyRandomBonusAddBonusToData(*basicBonusReceiveRes->GetReceivedRandomLoginBonus(), **reply);
    addBonusReceiveRes = *reply;
    co_await block.ReleaseAndWait();
    ShowAddBonusDrawAnime();
}

void UiRandomLoginBonusGetPopup::ShowAddBonusDrawAnime() {
    Ref<RandomLoginBonus> prize = basicBonusReceiveRes->GetReceivedRandomLoginBonus();
    int won = randomInt(0, SlotDrawAnimationGroup::CANDIDATE_SLOT_COUNT);
    List<Ref<LoginBonusItem>> candidates;
    for (int i = 0; i < SlotDrawAnimationGroup::CANDIDATE_SLOT_COUNT; ++i) {
        Ref<RandomLoginBonus> other = Manager::DrawAtRandom(
            [prize](const RandomLoginBonus& each) { return each.IsSameBasicBonus(*prize); });
        candidates.add(Manager::CreateAddRandomBonusData(i, i == won ? *prize : *other));
    }
    slotDrawAnimationGroupParent->show();
    instantiate(slotDrawAnimationGroupTemplate, slotDrawAnimationGroupParent)
        ->ShowDrawAnimation(candidates, won,
                            {this, &UiRandomLoginBonusGetPopup::ShowAllReceiveCompletePopup});
}

void UiRandomLoginBonusGetPopup::ShowAllReceiveCompletePopup() {
    if (object.get<UiPopupScript>()->IsClosing()) return;
    PopupManager::Instance()->CreatePopup<UiRandomLoginBonusAllCompletePopup>(true)->Init(
        basicBonusReceiveRes, addBonusReceiveRes);
    object.get<UiPopupScript>()->Close();
}

// If there is a second present, both fly after UiRandomLoginBonusAllCompletePopup.
void UiRandomLoginBonusGetPopup::ShowReceiveAnimation() {
    if (!addBonusReceiveRes) Manager::ShowRandomLoginBonusGetEffect(basicBonusReceiveRes, nullptr);
}
