/*
 * Shows the pier on the farm and, while it is being built, a timer or a balloon above it. SetState
 * drives everything: it swaps the picture, the state's objects and the timer together. A touch
 * only raises onDockTouched; the new state has to come back from outside through SetState.
 * Visibility of the timers is kept apart from the state, so that they can be hidden and shown
 * again without being rebuilt.
 */
#include "features/dock/FarmDockBuilding.h"

#include "app/BackListener.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "farm/decos/ManagedEffect.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/DecoTouchAnimation.h"
#include "farm/touch/FarmEvent.h"
#include "farm/touch/FarmTouchableObject.h"
#include "features/items/UiProgressArea.h"
#include "net/services/FarmVisits.h"
#include "ui/controls/UiTimerGauge.h"
#include "ui/layout/UiFarmObjectFollower.h"

COMPONENT(FarmDockBuilding, Component)
FIELDS(FarmDockBuilding, touchableObject, touchAnimation, onDockTouched, built, lock, arrow,
       buildCompleteDisplay, buildingOpenEffect, buildingSprite, canvas, buildProgressTimer,
       buildTimerBalloon)
HANDLERS(FarmDockBuilding, SetBuildStatusVisible)

using State = DockBuildingStateType;

void FarmDockBuilding::OnCreated() {
    canvas->order = IsoGrid::DrawingOrder(object.world());
    touchableObject->callback = [this] { return OnDockTouchAndReturnFarmChangeUi(); };
    touchableObject->playTouchAnimation = {touchAnimation.get(), &DecoTouchAnimation::Play};
    // The picture of an open pier depends on the farm's background, so it has to be chosen again
    // when that changes.
    object.above<GridController>()->onBackgroundChanged.add({this, &FarmDockBuilding::ShowPicture});
}
// Both timers live under the farm's panel parent and not under this object, so they wouldn't go
// away with it.
void FarmDockBuilding::OnDestroyed() {
    buildProgressTimer.DestroyInstance();
    buildTimerBalloon.DestroyInstance();
}

bool FarmDockBuilding::OnDockTouchAndReturnFarmChangeUi() {
    if (service<FarmVisits>().isRecommendedFarm) return false;
    // Read before the event is raised, because a listener may call SetState and so change the
    // answer.
    bool opensBalloon = state == State::BUILDING;
    touchAnimation->Play();
    onDockTouched.raise();
    return opensBalloon;
}

void FarmDockBuilding::SetState(State to, std::int64_t start, std::int64_t end,
                                const Action<std::int64_t>& OnBuildShortenSuccess) {
    // Times and callback count only when the state changes: a second call with BUILDING and
    // another end leaves the running timer as it is.
    if (to == state) return;
    state = to;
    ShowPicture();
    lock->show(to == State::CANT_BUILD);
    built->show(to != State::CANT_BUILD && to != State::UNBUILT);
    buildCompleteDisplay->show(to == State::WAITING_TO_OPEN);
    // Both go before a new one is made, so the gauge and the balloon are never there together.
    buildProgressTimer.DestroyInstance();
    buildTimerBalloon.DestroyInstance();
    if (to == State::BUILDING) ShowTimer(start, end);
    if (to == State::BUILDING_SELECTED) ShowBalloon(start, end, OnBuildShortenSuccess);
}
void FarmDockBuilding::ShowPicture() { buildingSprite->sprite = sprite(PictureName()); }
// An open pier has one picture for each background, so background 3 gives "dock_built_3". States
// without a case of their own share the picture of the building site.
std::string FarmDockBuilding::PictureName() const {
    switch (state) {
        case State::CANT_BUILD: return "dock_locked";
        case State::UNBUILT: return "dock_place";
        case State::OPEN: {
            int look = object.above<GridController>()->Records().BackgroundId();
            return "dock_built_" + std::to_string(look);
        }
        default: return "dock_build";
    }
}

// ---- The time until the pier is finished
void FarmDockBuilding::ShowTimer(std::int64_t start, std::int64_t end) {
    buildProgressTimer.Init(FarmEvent::Instance->panelParent);
    buildProgressTimer.Instantiate<UiTimerGauge>()->StartProgress(start, end);
    PlaceOverSite(buildProgressTimer);
    buildProgressTimer.instance->setIndex(0);  // below the panels
}
void FarmDockBuilding::ShowBalloon(std::int64_t start, std::int64_t end,
                                   const Action<std::int64_t>& OnShortened) {
    buildTimerBalloon.Init(FarmEvent::Instance->panelParent);
    auto balloon = buildTimerBalloon.Instantiate<UiProgressArea>();
    balloon->SetText(LocalizeHolder::INSTANCE->GetText("dock_label_build_shorten"));
    balloon->SetUp(start, end);
    // The callback is copied into the lambda because the reference may be gone by the time the
    // player pays. Only the time is passed on.
    balloon->SetTimeShortenCallback({this, [OnShortened](int, std::int64_t at, int) { OnShortened(at); }});
    balloon->object.get<BackListener>()->AddListener({FarmEvent::Instance.get(), &FarmEvent::Deselect});
    PlaceOverSite(buildTimerBalloon);
}
void FarmDockBuilding::PlaceOverSite(const InstantiableObject& timer) const {
    auto follower = timer.instance->get<UiFarmObjectFollower>();
    follower->SetCameras(CameraManager::instance->farmCamera, CameraManager::instance->menuCamera);
    follower->SetFollowObject(object);
    // A timer made while the status is hidden must start hidden too.
    timer.instance->show(showBuildStatus);
}
void FarmDockBuilding::SetBuildStatusVisible(bool value) {
    // Remembered for timers that are made later; those that exist now are switched in the loop.
    showBuildStatus = value;
    for (const InstantiableObject& timer : {buildProgressTimer, buildTimerBalloon})
        if (timer.instance) timer.instance->show(value);
}
