#include "features/debug/DebugGroup.h"

#include "app/NotificationManager.h"
#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/UserHelpHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Toggle.h"
#include "features/debug/DebugLayerScript.h"
#include "features/shop/UiShopArea.h"
#include "features/story/EventManager.h"
#include "features/story/UiHelpPopupListPopup.h"
#include "net/NetworkManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiButtonListPopup.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(DebugGroup, Component)
FIELDS(DebugGroup, fpsToggle, stopFarmActionsToggle)
HANDLERS(DebugGroup, ShowFrameRate, StopFarmActionAPI, GiveAllDresses, ForceIapInitializedAndRefreshShop,
         AddServerDeltaTime, SyncNow, UnlockAlbumCards, ShowAllStories, ShowAllHelps, NotifySoon)

void DebugGroup::OnStarted() {
    fpsToggle->on = findFirst<DebugLayerScript>()->GetTextEnabled();
    stopFarmActionsToggle->on = NetworkManager::Instance()->holdsFarmActions;
}

void DebugGroup::ShowFrameRate(bool on) { findFirst<DebugLayerScript>()->SetTextEnabled(on); }

void DebugGroup::StopFarmActionAPI(bool enabled) {
    logInfo(std::string("デバック機能：農園基本操作アクション通信停止:") + (enabled ? "True" : "False"));
    NetworkManager::Instance()->holdsFarmActions = enabled;
}

// One icon stands for them all: dozens would fly for a minute.
void DebugGroup::GiveAllDresses() {
    std::int64_t now = CommonUtil::DeviceTime();
    MoveIconData icon{.num = 0, .type = MoveIconType::CharaDress, .startPosition = object.center()};
    for (const Ref<CharaDress>& dress : CharaDressHolder::INSTANCE->FindAll()) {
        if (UserDataManager::IsAvailableCharaDress(dress->id, now)) continue;
        UserDataManager::AddCharaDress(dress->id);
        icon.itemId = dress->id;
        ++icon.num;
    }
    if (icon.num) MoveIconLayer::Instance()->MoveIcon({icon});
}

void DebugGroup::ForceIapInitializedAndRefreshShop() {
    GameData::INSTANCE->sessionData->iapInitialised = true;
    UiShopArea::instance->InitContents();
}

void DebugGroup::AddServerDeltaTime() { CommonUtil::AddServerDeltaTime(-5000); }
void DebugGroup::SyncNow() { EventList::Raise(&EventList::SyncWithServer); }

void DebugGroup::UnlockAlbumCards() {
    for (const Ref<Card>& card : CardHolder::INSTANCE->rows)
        if (!UserDataManager::HaveCard(card->id)) UserDataManager::AddCard(card->id);
}

void DebugGroup::ShowAllStories() {
    PopupManager::Instance()
        ->CreatePopup(findTemplate("DebugStoryList")->get<UiButtonListPopup>(), true)
        ->Init(
            EventScriptHolder::INSTANCE->GetListOfGroupsWithText(),
            [](int group) { EventManager::Instance()->DoEvent(group, {}, true, true); }, true,
            [](int group) { return "Event Group Id:" + std::to_string(group); });
}
void DebugGroup::ShowAllHelps() {
    PopupManager::Instance()->CreatePopup<UiHelpPopupListPopup>(true)->Init(
        UserHelpHolder::INSTANCE->GetListOfGroups(), false);
}

void DebugGroup::NotifySoon() {
    constexpr int SECONDS = 10;
    PopupManager::Instance()
        ->CreateOkPopup({this,
                         [] {
                             NotificationManager::Instance()->ReserveNotification(
                                 NotificationManager::NotificationType::NORTIFICATION_TEST,
                                 CommonUtil::DeviceTime() + SECONDS * 1000);
                         }})
        ->SetBodyText(std::to_string(SECONDS) +
                      "秒後にローカル通知を表示します。\nAndroidかiOSのみ有効です。");
}
