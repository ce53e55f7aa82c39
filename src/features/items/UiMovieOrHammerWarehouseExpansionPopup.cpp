#include "features/items/UiMovieOrHammerWarehouseExpansionPopup.h"

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/ExpandWarehouseByVideoUtil.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "engine/base/Fields.h"
#include "features/items/UiWarehouseExtendedPopup.h"
#include "net/NetworkManager.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiMovieOrHammerWarehouseExpansionPopup, Component)
FIELDS(UiMovieOrHammerWarehouseExpansionPopup, movieButton, notReadyMovieButton)
HANDLERS(UiMovieOrHammerWarehouseExpansionPopup, ShowMovie, ShowNotReadyPopup, OnBtnOpenExtendedPopup)

using Videos = ExpandWarehouseByVideoUtil;

// movieButton may still show once videos have added all that they can: ShowMovie() then says so, instead of
// showing a video.
void UiMovieOrHammerWarehouseExpansionPopup::OnUpdate() {
    bool isReady = Videos::SatisfiesCoolTimeCondition(CommonUtil::DeviceTime()) &&
                   UserDataManager::CanWatchRewardVideo(RewardVideoType::WAREHOUSE_EXTEND);
    movieButton->show(isReady);
    notReadyMovieButton->show(!isReady);
}

// The server's answer has raised the capacity already.
static void showNewCapacity() {
    int capacity = UserDataManager::GetWarehouseCapacity(true);
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("popup_warehouse_mes_after_movie",
                                                                  capacity - 1, capacity);
    EventList::Raise(&EventList::OnItemCountChange);  // lists of items show how much room there is
}

static void enlarge(bool isEarned) {
    if (!isEarned) return;
    InputBlock block("warehouse_max_alert_blocker_key");
    auto network = NetworkManager::Instance();
    network->ExpandWarehouseByVideo().Then(
        {{network, [block] { block.ReleaseAndThen(&showNewCapacity); }}, {}});
}

void UiMovieOrHammerWarehouseExpansionPopup::ShowMovie() {
    if (!Videos::CanExpandWarehouseIfVideoWasShown(CommonUtil::DeviceTime())) return ShowNotReadyPopup();
    Close();
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::WAREHOUSE_EXTEND, &enlarge);
}

void UiMovieOrHammerWarehouseExpansionPopup::ShowNotReadyPopup() {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    if (Videos::HasReachedVideoExpandLimit())
        popup->SetBodyTextFromKey("popup_warehouse_mes_reached_limit", Videos::GetVideoExpandLimit());
    else if (Videos::SatisfiesCoolTimeCondition(CommonUtil::DeviceTime()))
        popup->SetBodyTextFromKey("video_is_not_ready");
    else
        popup->SetBodyTextFromKey("popup_warehouse_mes_now_cooltime");
}

void UiMovieOrHammerWarehouseExpansionPopup::OnBtnOpenExtendedPopup() {
    Close();
    UiWarehouseExtendedPopup::Create();
}

void UiMovieOrHammerWarehouseExpansionPopup::Close() { object.get<UiPopupScript>()->Close(); }
