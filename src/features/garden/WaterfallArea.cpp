#include "features/garden/WaterfallArea.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/system/AtStart.h"
#include "farm/touch/FarmTouchableObject.h"
#include "features/garden/SecretFieldManager.h"
#include "features/garden/UiSecretFieldPopup.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/UIFarmArea.h"
#include "ui/blocker/InputBlock.h"
#include "ui/controls/BadgeCount.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(WaterfallArea, Component)
FIELDS(WaterfallArea, touchArea, bobbingSpriteBalloon, secretGardenUnlockEvent, secretGardenNotificationBadge)

Handle<WaterfallArea> WaterfallArea::Instance;

struct GardenBehindWaterfall : FarmEntry {
    bool IsOn() const override { return WaterfallArea::Instance && !WaterfallArea::IsSecretFieldLocked(); }
    void Open(const Action<>&) override { WaterfallArea::Instance->OpenGarden(); }
};
static const AtStart atStart([] { farmEntry(FarmPlace::SecretField) = make<GardenBehindWaterfall>(); });

void WaterfallArea::OnCreated() {
    Instance = this;
    touchArea->callback = [this] { return OnTouchWaterfall(); };
    touchArea->playTouchAnimation = {this, [] {}};  // it has none
}
void WaterfallArea::OnStarted() {
    SecretFieldManager::RefreshSecretFieldsLocalNotifications();
    start(PopBalloon());
}

// ---- The way in
// The waterfall stands behind the areas that begin in row 0 of the farm's grid.
bool WaterfallArea::IsSecretFieldLocked() {
    for (const auto& area : UserDataManager::GetExpansionHash())
        if (CommonUtil::GetExpansionGridPosition(area.key).y == 0) return false;
    return true;
}
bool WaterfallArea::OnTouchWaterfall() {
    if (IsSecretFieldLocked())
        ShowHowToUnlockPopup();
    else
        UIFarmArea::Instance->DoOpenSecretFieldPopup();
    return false;  // both are popups, which don't wait for a tap on the farm to close them
}
void WaterfallArea::ShowHowToUnlockPopup() {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("secret_field_unlock_popup_title");
    popup->SetBodyTextFromKey("secret_field_unlock_popup_mes");
}

void WaterfallArea::OpenGarden() { start(EnterGarden()); }
Routine WaterfallArea::EnterGarden() {
    if (SecretFieldManager::ShouldInitSecretField()) {
        InputBlock block("waterfallsecretfieldopenkey");
        ServerReply reply = SecretFieldManager::InitSecretField();
        co_await reply;
        if (!reply.ok()) co_return;
        co_await block.ReleaseAndWait();
    }
    PopupManager::Instance()->CreatePopup<UiSecretFieldPopup>(true)->Init();
}

// ---- The balloon and the badge
static bool isIntroductionWatched() {
    return UserDataManager::CheckStoryHasBeenDone(setting("secret_field_user_help_event_group_id"));
}
static bool isFlowerDue() {
    std::int64_t now = CommonUtil::DeviceTime();
    for (int index : SecretFieldManager::GetAvailableSecretFieldIndexes())
        if (SecretFieldManager::FindSecretGardenFromIndex(index)->IsReadyToStepup(now)) return true;
    return false;
}
void WaterfallArea::ShowNews(bool isThereAny) {
    bobbingSpriteBalloon->show(isThereAny);
    secretGardenNotificationBadge->SetCount(isThereAny);
}

// Runs once after the farm was loaded: the balloon first invites to the garden's introduction, then to the
// first flowers that are due, and doesn't come back for later ones.
Routine WaterfallArea::PopBalloon() {
    ShowNews(false);
    co_await until([] { return !IsSecretFieldLocked(); });
    secretGardenUnlockEvent->Raise();
    ShowNews(!isIntroductionWatched());
    co_await until(isIntroductionWatched);
    ShowNews(false);
    co_await until(isFlowerDue);
    ShowNews(true);
    co_await until([] { return !isFlowerDue(); });
    ShowNews(false);
}
