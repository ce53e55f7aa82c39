#include "features/festival/ProdEventPopup.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "farm/services/FarmStories.h"
#include "features/festival/ProdEventMainTabContent.h"
#include "features/story/StoryPopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/RadioButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(ProdEventPopup, Component)
FIELDS(ProdEventPopup, tabButtons, tabContents, disableImages, rewardTabBadge)
HANDLERS(ProdEventPopup, OnSelectTab, ShowProdEventUserHelp)

static int helpStory() { return setting("prod_event_user_help_event_group_id"); }

// First fetches the player's rank if it may be outdated.
void ProdEventPopup::Open(const Action<>& onClose) {
    auto popups = PopupManager::Instance();
    Action<> open{popups, [popups, onClose] {
                      auto popup = popups->CreatePopup<ProdEventPopup>(true);
                      popup->Init();
                      popup->object.get<UiPopupScript>()->onCloseEvent.add(onClose);
                  }};
    if (!ProdEventManager::ShouldRefetchMyRank(CommonUtil::DeviceTime())) return open();
    InputBlock block(ProdEventManager::BLOCKER_KEY);
    ProdEventManager::FetchMyProdEventRank({popups, [block, open] { block.ReleaseAndThen(open); }});
}

void ProdEventPopup::Init() {
    showingState = ProdEventManager::GetProdEventState(CommonUtil::DeviceTime());
    eventId = ProdEventManager::GetEventId();
    object.get<UiPopupScript>()->SetTitle(ProdEventManager::GetEventTitle());
    ShowPhase();
    if (showingState == ProdEventManager::ProdEventState::PROD_AND_GET_POINT &&
        !UserDataManager::CheckStoryHasBeenDone(helpStory()) && !service<TutorialState>().IgnoresEvents())
        start(TellHowItWorks(helpStory()));
}

// ---- Phases
void ProdEventPopup::ShowPhase() {
    for (const Handle<ProdEventTabContent>& each : tabContents) each->Init(CommonUtil::DeviceTime(), this);
    RefreshTabsDisable();
    RefreshRewardTabBadge();
}
// Players who look at a ranking or the rewards aren't interrupted: the next tap on a tab or reward tells that
// the event is over.
void ProdEventPopup::OnUpdate() {
    if (IsEventOver()) {
        if (shown == ProdEventTabType::MAIN) CloseAfterSaying("prod_event_reward_receive_expired");
        return;
    }
    auto state = ProdEventManager::GetProdEventState(CommonUtil::DeviceTime());
    if (state == showingState || IsRanking(shown)) return;
    showingState = state;
    if (ProdEventManager::ShouldRefetchMyRank(CommonUtil::DeviceTime()))
        ProdEventManager::FetchMyProdEventRank({this, &ProdEventPopup::ShowPhase});
    else
        ShowPhase();
}

// ---- Tabs
bool ProdEventPopup::IsRanking(ProdEventTabType type) {
    return type == ProdEventTabType::FOLLOW || type == ProdEventTabType::TOP300;
}
// GetEventId() may be that of the next event already.
bool ProdEventPopup::IsEventOver() const {
    return ProdEventManager::GetEventId() != eventId ||
           ProdEventManager::HasExpiredRewardReceiveTermForButtonUI(CommonUtil::DeviceTime());
}
bool ProdEventPopup::HasMovedOn() const {
    using enum ProdEventManager::ProdEventState;
    return showingState == PROD_AND_GET_POINT &&
           ProdEventManager::GetProdEventState(CommonUtil::DeviceTime()) != PROD_AND_GET_POINT;
}
void ProdEventPopup::CloseAfterSaying(const char* textKey) {
    enable(false);  // no more OnUpdate(), which would say so again
    PopupManager::Instance()
        ->CreateOkPopup({this, [this] { object.get<UiPopupScript>()->Close(); }})
        ->SetBodyTextFromKey(textKey);
}

void ProdEventPopup::OnSelectTab(int type) {
    ProdEventTabType next = ProdEventTabType(type);
    if (next == shown) return;
    if (IsEventOver() || (IsRanking(next) && HasMovedOn())) {
        tabButtons[int(shown)]->SetDown();
        return CloseAfterSaying(IsEventOver() ? "prod_event_reward_receive_expired"
                                              : "prod_event_reward_prod_phase_finished");
    }
    shown = next;
    for (int i = 0; i < tabContents.size(); ++i) {
        if (i == type)
            tabContents[i]->Show();
        else
            tabContents[i]->Hide();
    }
}

void ProdEventPopup::RefreshTabsDisable() {
    bool isOff = showingState == ProdEventManager::ProdEventState::TOTALLING ||
                 ProdEventManager::IsDontShowRankingMode();
    for (const Handle<Object>& each : disableImages) {
        each->show(isOff);
        each->above<RadioButton>()->disabled = isOff;
    }
}
void ProdEventPopup::RefreshMainTabRankingText() {
    object.below<ProdEventMainTabContent>()->RefreshRankingText();
}
void ProdEventPopup::RefreshRewardTabBadge() {
    int count = ProdEventManager::GetCanShowReceiveButtonRewardNumbers().size();
    rewardTabBadge->show(count > 0);
    rewardTabBadge->below<Text>()->text = std::to_string(count);
}

// ---- Help
Routine ProdEventPopup::TellHowItWorks(int story) {
    // The popup opens first, and can't be touched meanwhile. No loading display, since nothing is loaded.
    InputBlock block(ProdEventManager::BLOCKER_KEY, BlockLayer::Type::None);
    co_await seconds(0.5f);
    co_await block.ReleaseAndWait();
    service<FarmStories>().DoEvent(story);
}
void ProdEventPopup::ShowProdEventUserHelp() { StoryPopups::CreateHelpPopupOfStory(helpStory()); }
