#include "features/debug/DebugGroup.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/tables/CharaDressHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/touch/Toggle.h"
#include "features/debug/DebugLayerScript.h"
#include "features/shop/UiShopArea.h"
#include "net/NetworkManager.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(DebugGroup, Component)
FIELDS(DebugGroup, fpsToggle, stopFarmActionsToggle)
HANDLERS(DebugGroup, ShowFrameRate, StopFarmActionAPI, GiveAllDresses, ForceIapInitializedAndRefreshShop,
         AddServerDeltaTime)

void DebugGroup::OnStarted() {
    fpsToggle->on = findFirst<DebugLayerScript>()->GetTextEnabled();
    stopFarmActionsToggle->on = NetworkManager::Instance()->holdsFarmActions;
}

void DebugGroup::ShowFrameRate(bool on) { findFirst<DebugLayerScript>()->SetTextEnabled(on); }

void DebugGroup::StopFarmActionAPI(bool enabled) {
    logInfo(std::string("デバック機能：農園基本操作アクション通信停止:") + (enabled ? "True" : "False"));
    NetworkManager::Instance()->holdsFarmActions = enabled;
}

void DebugGroup::GiveAllDresses() {
    std::int64_t now = CommonUtil::DeviceTime();
    List<MoveIconData> icons;
    for (const Ref<CharaDress>& dress : CharaDressHolder::INSTANCE->FindAll()) {
        if (UserDataManager::IsAvailableCharaDress(dress->id, now)) continue;
        UserDataManager::AddCharaDress(dress->id);
        icons.add({.itemId = dress->id,
                   .num = 1,
                   .type = MoveIconType::CharaDress,
                   .startPosition = object.center()});
    }
    MoveIconLayer::Instance()->MoveIcon(icons);
}

void DebugGroup::ForceIapInitializedAndRefreshShop() {
    GameData::INSTANCE->sessionData->iapInitialised = true;
    UiShopArea::instance->InitContents();
}

void DebugGroup::AddServerDeltaTime() { CommonUtil::AddServerDeltaTime(-5000); }
