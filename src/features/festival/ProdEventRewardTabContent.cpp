#include "features/festival/ProdEventRewardTabContent.h"

#include "core/records/ProdEventData.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/festival/EventTexts.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventPopup.h"
#include "features/festival/UiProdEventReward.h"
#include "ui/lists/UiReuseList.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(ProdEventRewardTabContent, ProdEventTabContent)
FIELDS(ProdEventRewardTabContent, reuseList, prodEventRewardTemplate, pointText, receiveAllUiGroup)
HANDLERS(ProdEventRewardTabContent, ReceiveAllPointAchievedRewards)

static void say(const char* textKey) {
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(textKey);
}

void ProdEventRewardTabContent::Init(std::int64_t now, const Handle<ProdEventPopup>& popup) {
    ProdEventTabContent::Init(now, popup);
    pointText->text = eventPointText(ProdEventManager::GetMyPoint());
    Refresh();
}

// When the tab is opened for the first time, scrolls to the first reward that hasn't been taken yet.
void ProdEventRewardTabContent::Show() {
    ProdEventTabContent::Show();
    if (std::exchange(initedReuseList, true)) return;
    List<Ref<ProdEventReward>> rewards = ProdEventManager::GetProdEventRewardList();
    reuseList->Init(rewards, prodEventRewardTemplate);
    float row = prodEventRewardTemplate->object.rect().size.y;
    reuseList->SetScrollValueY(CalcInitScrollValue(rewards, row + reuseList->space));
}
float ProdEventRewardTabContent::CalcInitScrollValue(const List<Ref<ProdEventReward>>& rewards, float step) {
    int taken = 0;
    while (taken < rewards.size() && ProdEventManager::HasReceived(*rewards[taken])) ++taken;
    return float(taken) * step;
}

void ProdEventRewardTabContent::Refresh() {
    receiveAllUiGroup->show(ProdEventManager::HasRewardsToReceive());
    for (const auto& row : reuseList->GetElements<UiProdEventReward>()) row->Refresh();
    parentPopup->RefreshRewardTabBadge();
}

// ---- Taking them
bool ProdEventRewardTabContent::TellIfExpired() {
    if (!parentPopup->IsEventOver()) return false;
    receiveAllUiGroup->hide();
    say("prod_event_reward_receive_expired");
    return true;
}
void ProdEventRewardTabContent::ReceiveReward(const ProdEventReward& reward) {
    if (TellIfExpired()) return;
    if (!ProdEventManager::CanReceive(reward)) return say("prod_event_reward_could_not_receive");
    start(Receive({reward.rewardNumber}));
}
void ProdEventRewardTabContent::ReceiveAllPointAchievedRewards() {
    if (!TellIfExpired()) start(ReceiveAll());
}

Routine ProdEventRewardTabContent::Receive(List<int> numbers) {
    received = nullptr;
    co_await ProdEventManager::ReceiveProdEventRewards(numbers, {this, [this](List<int> given) {
                                                                     received = given;
                                                                     Refresh();
                                                                 }});
}
Routine ProdEventRewardTabContent::ReceiveAll() {
    List<int> wanted = ProdEventManager::GetCanShowReceiveButtonRewardNumbers();
    int count = wanted.size();
    co_await Receive(wanted);
    if (!received) co_return;  // the request failed, and the game says so
    // Any reward that is left has no room now.
    if (received.size()) receiveAllUiGroup->hide();
    co_await until([] { return !MoveIconLayer::Instance()->IsMoving(); });
    say(received.size() == count ? "prod_event_reward_receive_all_success"
        : received.size()        ? "prod_event_reward_receive_all_some"
                                 : "prod_event_reward_receive_all_fail");
}
