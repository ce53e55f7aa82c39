#include "features/orders/ReloadAllOrdersButton.h"

#include "core/CommonUtil.h"
#include "core/ProdEventRules.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "net/NetworkManager.h"
#include "net/wire/EventApi.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiVideoQuestion.h"
#include "ui/blocker/InputBlock.h"

COMPONENT(ReloadAllOrdersButton, Component)
FIELDS(ReloadAllOrdersButton, onReloaded)
HANDLERS(ReloadAllOrdersButton, OnClick)

static bool isOffered() { return ProdEventRules::CanShowReloadAllOrdersVideo(CommonUtil::DeviceTime()); }

void ReloadAllOrdersButton::Refresh() { object.show(isOffered()); }

void ReloadAllOrdersButton::OnClick() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int aDay = setting("prod_event_reload_all_order_video_per_day");
    int left = ProdEventRules::GetReloadAllOrdersVideoAvailableCount(CommonUtil::DeviceTime());
    ServicePopups::CreateVideoQuestion(
        "ReloadAllOrdersVideoConfirmPopup",
        {.video = RewardVideoType::PRODEVENT_RELOAD_ALL_ORDER,
         .note = texts.GetText("menu_order_prod_event_reload_all_note", aDay),
         .remaining = texts.GetText("prod_event_order_reload_remaining_count", left),
         .onWatched = {this, &ReloadAllOrdersButton::Reload},
         .isOffered = &isOffered});
}

void ReloadAllOrdersButton::Reload() {
    InputBlock block("reloadAllOrders");
    ProdEventReloadOrdersVideoReq request;
    request.reloadAt = CommonUtil::DeviceTime();
    auto takeOver = [at = request.reloadAt](auto& answer) {
        ProdEventRules::CountReloadAllOrdersVideo(at);
        if (!answer.orders) return;
        // A slot without an order waits for the answer to its own delivery or refusal.
        for (const Ref<OrderData>& order : answer.orders)
            if (UserDataManager::GetOrderData(order->orderId)) UserDataManager::UpdateOrderData(order);
    };
    NetworkManager::Instance()
        ->Ask(Api::ProdEventReloadOrdersVideo, request, takeOver)
        .Then({{this, [this, block] { onReloaded.raise(); }}});
}
