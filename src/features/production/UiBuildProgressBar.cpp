#include "features/production/UiBuildProgressBar.h"

#include <algorithm>

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/production/UiBuildProgress.h"
#include "ui/controls/UiGauge.h"
#include "ui/layout/UiFarmObjectFollower.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(UiBuildProgressBar, Component)
FIELDS(UiBuildProgressBar, progressGauge, timeText, content)

// The bar comes a frame later: sites are made together with their farm, before there is a page for the bar.
void UiBuildProgressBar::Create(const Handle<ProductionDecoObject>& site) {
    tween().wait(0.01f).call(
        {site, [site] {
             auto bar = instantiate(findTemplate("UiBuildProgressBar")->get<UiBuildProgressBar>(),
                                    FarmEvent::Instance->panelParent);
             bar->object.setIndex(0);  // below the panels
             bar->site = site;
             bar->isFollowing = true;
             auto follower = bar->object.get<UiFarmObjectFollower>();
             follower->SetCameras(CameraManager::instance->farmCamera, CameraManager::instance->menuCamera);
             follower->SetFollowObject(site->object);
             bar->OnLateUpdate();
         }});
}

bool UiBuildProgressBar::MayBeSeen() const {
    const FarmEvent& farm = *FarmEvent::Instance;
    return !farm.CompareMode(FarmMode::DECO_MOVE) && !farm.CompareMode(FarmMode::SHOW_PROFILE) &&
           !UserDataManager::OtherUserFarmDataExists() && farm.camera->GetCameraEnabled() &&
           !UiBuildProgress::IsOpenFor(*site);
}
void UiBuildProgressBar::OnLateUpdate() {
    if (!isFollowing) return;
    if (!site || site->GetState() != ProductionDecoObject::State::Build) return destroy(object);
    content->show(MayBeSeen());
    progressGauge->SetValue(std::clamp(site->GetProgressValue(), 0.f, 1.f));
    timeText->SetTimeAmount(std::max(float(site->GetToCompleteTime()) / 1000, 0.f));
}
