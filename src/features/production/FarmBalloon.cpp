#include "features/production/FarmBalloon.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/TimeShortenButton.h"
#include "features/items/UiProgressArea.h"
#include "scenes/ServicePopups.h"
#include "ui/controls/IconCard.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(FarmBalloon, DecoPanel)
FIELDS(FarmBalloon, progress, watchVideoButton, buttonRaised)
HANDLERS(FarmBalloon, OnBtnWatchAd)

void FarmBalloon::SetUp(const Handle<DecoObject>& deco) {
    if (deco != touched) deco->PlayTouchAnimation();
    touched = deco;
    isSetUp = true;
    ShowWaysToHurry();
    OnLateUpdate();
}
void FarmBalloon::ShowWaysToHurry() {
    if (!watchVideoButton) return;
    bool canWatch = UserDataManager::CanWatchRewardVideo(VideoType());
    watchVideoButton->show(canWatch);
    progress->btnTimeShorten->object.position.y = canWatch ? buttonRaised : 0;
}

float FarmBalloon::Height() const { return float(touched->GetSize() * IsoGrid::HEIGHT); }
void FarmBalloon::OnLateUpdate() {
    if (!isSetUp) return;
    if (!touched) return FarmEvent::Instance->ClosePanel(this);  // Close() would close all panels
    const CameraManager& cameras = *CameraManager::instance;
    Vec2 onScreen = cameras.farmCamera->toScreen(touched->object.world() + Vec2{0, Height()});
    constexpr float GAP = 22;  // for the tail
    object.get<IconCard>()->PointAt(Rect{cameras.menuCamera->toWorld(onScreen), {}}, GAP);
}

void FarmBalloon::OnBtnWatchAd() {
    ServicePopups::CreateRewardVideoPopup(VideoType(),
                                          {this, [this](bool isEarned) {
                                               if (!isEarned) {
                                                   auto popup = PopupManager::Instance()->CreateOkPopup();
                                                   popup->SetTitleFromKey("common_failure");
                                                   popup->SetBodyTextFromKey("video_not_get_reward");
                                                   return;
                                               }
                                               progress->btnTimeShorten->ClosePopup();
                                               ShortenByVideo();
                                               Close();
                                           }});
}
