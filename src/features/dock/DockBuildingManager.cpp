#include "features/dock/DockBuildingManager.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "farm/decos/ManagedEffect.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/FarmDockBuilding.h"
#include "features/dock/UiDockConfirmPopup.h"
#include "features/items/CanPay.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/DockModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(DockBuildingManager, Component)
FIELDS(DockBuildingManager, farmDockBuilding, openDockPopupEvent, onDockBuildingOpened)
HANDLERS(DockBuildingManager, OnTouched, RefreshCanBuildDock)

using State = DockBuildingStateType;

static std::int64_t buildTime() { return SettingHolder::INSTANCE->GetDockBuildTime() * std::int64_t(60000); }
static std::string text(const char* key) { return LocalizeHolder::INSTANCE->GetText(key); }
static DockModule& server() { return *NetworkManager::Instance()->dockModule; }

void DockBuildingManager::Init(const Ref<DockData>& dock, float secondsForFirstShip, bool isPlayerDockOpen) {
    dockData = dock;
    timeForFirstShip = secondsForFirstShip;
    playerDockOpen = isPlayerDockOpen;
    buildingState = StateFromData();
    if (!dock->isOtherPlayer)
        FarmEvent::Instance->onFarmDecoDeselect.add({this, &DockBuildingManager::OnDeselected});
}

// ---- States
State DockBuildingManager::StateFromData() const {
    const Dock& dock = *dockData->dock;
    if (dock.unlocked) return State::OPEN;
    if (dock.unlockTime)
        return CommonUtil::DeviceTime() < dock.unlockTime ? State::BUILDING : State::WAITING_TO_OPEN;
    return UserDataManager::CanBuildDock() ? State::UNBUILT : State::CANT_BUILD;
}
void DockBuildingManager::SetState(State to) {
    buildingState = to;
    ShowState();
}
void DockBuildingManager::ShowState() {
    State shown = buildingState;
    if (!dockData->isOtherPlayer)
        UserDataManager::SetDockBuildingType(shown);
    else if (shown == State::BUILDING)
        shown = State::BUILDING_SOCIAL;
    else if (shown == State::WAITING_TO_OPEN)
        shown = State::WAITING_TO_OPEN_SOCIAL;
    std::int64_t end = dockData->dock->unlockTime;
    farmDockBuilding->SetState(shown, end - buildTime(), end, {this, &DockBuildingManager::ShortenBuild});
    farmDockBuilding->arrow->show(IntroductionOf(buildingState));
}
void DockBuildingManager::OnStarted() { ShowState(); }
void DockBuildingManager::OnUpdate() {
    bool isSelected = buildingState == State::BUILDING_SELECTED;
    if (!isSelected && buildingState != State::BUILDING) return;
    if (CommonUtil::DeviceTime() < dockData->dock->unlockTime) return;
    SetState(State::WAITING_TO_OPEN);
    if (isSelected) FarmEvent::Instance->Deselect();
}
void DockBuildingManager::OnDeselected() {
    if (buildingState == State::BUILDING_SELECTED) SetState(State::BUILDING);
}
void DockBuildingManager::RefreshCanBuildDock() {
    if (buildingState == State::CANT_BUILD && UserDataManager::CanBuildDock()) SetState(State::UNBUILT);
}

// ---- A touch
void DockBuildingManager::OnTouched() {
    if (opening.running()) return;
    if (dockData->isOtherPlayer) {
        if (playerDockOpen && buildingState == State::OPEN) openDockPopupEvent->Raise();
        return;
    }
    switch (buildingState) {
        case State::CANT_BUILD: return Explain();
        case State::UNBUILT: return AfterIntroduction({this, &DockBuildingManager::AskToBuild});
        case State::BUILDING: return SetState(State::BUILDING_SELECTED);
        case State::WAITING_TO_OPEN: opening = start(Open()); return;
        case State::OPEN: return AfterIntroduction({this, [this] { openDockPopupEvent->Raise(); }});
        default: return;
    }
}
void DockBuildingManager::Explain() {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitle(text("dock_unlock_popup_title"));
    popup->SetBodyText(text("dock_unlock_popup_mes"));
}

int DockBuildingManager::IntroductionOf(State state) const {
    bool isSite = state == State::UNBUILT;
    if (dockData->isOtherPlayer || (!isSite && state != State::OPEN)) return 0;
    int story =
        SettingHolder::INSTANCE->FindValueByKey(isSite ? "dock_story_event_id" : "dock_open_help_event_id");
    return story > 0 && !UserDataManager::CheckStoryHasBeenDone(story) ? story : 0;
}
void DockBuildingManager::AfterIntroduction(const Action<>& goOn) {
    farmDockBuilding->arrow->hide();
    int story = IntroductionOf(buildingState);
    if (story)
        UIFarmArea::Instance->AfterStory(story, goOn);
    else
        goOn();
}

// ---- Building
void DockBuildingManager::AskToBuild() {
    PopupManager::Instance()->CreatePopup<UiDockConfirmPopup>(true)->Init(
        {.yesCallback = {this, &DockBuildingManager::Build},
         .cost = SettingHolder::INSTANCE->GetDockBuildCost(),
         .bodyText = text("dock_build_confirm_mes"),
         .yesButtonText = text("common_construction")});
}
void DockBuildingManager::Build() {
    if (buildingState != State::UNBUILT || !UserDataManager::CanBuildDock()) return;
    int cost = SettingHolder::INSTANCE->GetDockBuildCost();
    if (!canPay({}, cost, {this, &DockBuildingManager::Build})) return;
    UserDataManager::UseCoin(cost);
    std::int64_t now = CommonUtil::DeviceTime();
    dockData->dock->unlockTime = now + buildTime();
    SetState(State::BUILDING);
    server().StartBuild(now);
}
void DockBuildingManager::ShortenBuild(std::int64_t at) {
    dockData->dock->unlockTime = at;
    server().ShortenBuild(at);
    SetState(State::WAITING_TO_OPEN);
    FarmEvent::Instance->Deselect();
}

// The building shows as open when the server has sent the first ship.
Routine DockBuildingManager::Open() {
    buildingState = State::OPEN;
    dockData->dock->unlocked = true;
    InputBlock block("dockBuildingManager");
    ServerReply reply = server().CompleteBuild(CommonUtil::DeviceTime(), timeForFirstShip);
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    ShowState();
    farmDockBuilding->buildingOpenEffect->PlayEffect();
    onDockBuildingOpened.raise();
}
