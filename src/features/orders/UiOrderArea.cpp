#include "features/orders/UiOrderArea.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/Shortage.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "core/services/TutorialState.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "farm/services/ShortagePurchase.h"
#include "features/orders/BonusDisplay.h"
#include "features/orders/OrderPresents.h"
#include "features/orders/ReloadAllOrdersButton.h"
#include "features/orders/UiHeartMeter.h"
#include "features/orders/UiOrderButton.h"
#include "features/orders/UiOrderDetailsWindow.h"
#include "features/orders/UiTimerWindow.h"
#include "features/story/StoryPopups.h"
#include "net/NetworkManager.h"
#include "net/services/OrderPage.h"
#include "net/wire/EventApi.h"
#include "net/wire/OrderApi.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/RadioButton.h"
#include "ui/buttons/RadioGroup.h"
#include "ui/controls/BadgeCount.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/services/RewardPlace.h"

COMPONENT(UiOrderArea, Component)
FIELDS(UiOrderArea, slips, slipTemplate, lockedSlip, nothingChosen, orderDetailsWindow, timerWindow,
       loadingWindow, btnHelp, reloadAllOrdersVideoButton, presents, bonusDisplay, ordersCanProcessCount,
       bonusEventBadgeCount)
HANDLERS(UiOrderArea, OnBtnSubmitOrder, OnBtnCancelCurrentOrder, OnBtnReload, OpenPresentBoxInformationPopup,
         OnItemCountChange, RefreshOrderButtons)

Handle<UiOrderArea> UiOrderArea::instance;

// ---- What the lower folders ask
namespace {

struct OpenOrderPage : OrderPage {
    bool CheckOrderInvalid(int slot) const override { return UiOrderArea::CheckOrderInvalid(slot); }
    void SyncBonusDisplayWithServer() override {
        if (auto page = UiOrderArea::instance) page->SyncBonusDisplayWithServer();
    }
};
struct PlaceOfHearts : RewardPlace {
    Vec2 Target() const override {
        auto page = UiOrderArea::instance;
        return page ? page->presents->heartMeter->object.center() : Vec2{};
    }
    void OnArrive(int, int) override {
        if (auto page = UiOrderArea::instance) page->presents->OnHeartMoveIconArrive();
    }
};

const AtStart atStart([] {
    provided<OrderPage> = make<OpenOrderPage>();
    rewardPlace(MoveIconType::Heart) = make<PlaceOfHearts>();
});

}  // namespace

bool UiOrderArea::HasUiPresentArrived() { return instance && instance->presents->HasPresentArrived(); }
bool UiOrderArea::IsShowingPresentBoxOpenAnimation() {
    return instance && instance->presents->IsShowingPresentBoxOpenAnimation();
}
int UiOrderArea::StaticCalcNumPresentSlotsFull() {
    return instance ? instance->presents->CountFullSlots() : 0;
}
// Whether the slot's order was just delivered or refused: a list that the server made before that still
// contains it.
bool UiOrderArea::CheckOrderInvalid(int slot) { return instance && instance->processingOrders.has(slot); }

// ---- The page
void UiOrderArea::OnCreated() {
    instance = this;
    int most = 0;
    for (const Ref<Level>& level : LevelHolder::INSTANCE->rows) most = std::max(most, level->order_store_num);
    for (int slot = 1; slot <= most; ++slot) {
        auto button = instantiate(slipTemplate, slips->object, [this](Object& made) {
            made.get<UiOrderButton>()->radioButton->radioGroup = slips;
        });
        // Robot scripts find the slips by these names.
        button->object.name = "OrderButton" + (slot > 1 ? " (" + std::to_string(slot - 1) + ")" : "");
        button->Init(slot);
        button->radioButton->onSetDown.add({this, &UiOrderArea::OnOrderButtonClick});
        orderButtons.add(button);
    }
    lockedSlip->setIndex(-1);
}

void UiOrderArea::OnStarted() {
    bonusDisplay->Reset();
    RefreshOrderButtons();
    start(Watch());
}

void UiOrderArea::OnLateUpdate() {
    if (!std::exchange(areAmountsStale, false)) return;
    RefreshOrderButtonCheckMarks();
    orderDetailsWindow->RefreshAmounts();
}

Routine UiOrderArea::Watch() {
    for (;;) {
        btnHelp->show(!service<TutorialState>().IsTutorial());
        reloadAllOrdersVideoButton->Refresh();
        UpdateCancelledOrders();
        bonusEventBadgeCount->SetCount(bonusDisplay->CheckHoldingStatusAndUpdate());
        co_await seconds(0.25f);
    }
}

void UiOrderArea::UpdateCancelledOrders() {
    for (auto& button : orderButtons)
        if (button->isLocked() && button->unlockEndTime() <= CommonUtil::DeviceTime() &&
            UserDataManager::GetOrderData(button->id()))
            OnNextOrder(button->id());
}

// ---- The slips
void UiOrderArea::RefreshOrderButtons() {
    for (auto& button : orderButtons) InitOrderButton(button->id());
    ShowLockedSlip();
    InitDetailsWindow(currentOrderId);
    areAmountsStale = true;
}

void UiOrderArea::ShowLockedSlip() {
    Ref<Level> own = LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel()), next;
    for (const Ref<Level>& level : LevelHolder::INSTANCE->rows)
        if (own && level->order_store_num > own->order_store_num && (!next || level->id < next->id))
            next = level;
    lockedSlip->show(bool(next));
    if (next)
        lockedSlip->find("Level")->get<Text>()->text =
            LocalizeHolder::INSTANCE->GetText("common_level_short", next->id);
}

Handle<UiOrderButton> UiOrderArea::FindOrderButton(int slot) const {
    return orderButtons.find([slot](auto& button) { return button->id() == slot; });
}

// A slip whose next order hasn't come yet stays as it is, and so do the tutorial's, whose orders aren't
// replaced.
void UiOrderArea::InitOrderButton(int slot) {
    auto button = FindOrderButton(slot);
    if (!button) return;
    Ref<OrderData> order = UserDataManager::GetOrderData(slot);
    bool isWaiting = processingOrders.has(slot) || NetworkManager::Instance()->offlineMode;
    if (!order && !isWaiting) button->object.hide();
    if (!order) return;
    button->object.show();
    if (order->CheckUnlocked())
        button->Unlock();
    else
        button->Lock(order->unlockStartTime, order->unlockEndTime);
    areAmountsStale = true;
}

void UiOrderArea::RefreshOrderButtonCheckMarks() {
    int ready = 0;
    for (auto& button : orderButtons) {
        Ref<OrderData> order = UserDataManager::GetOrderData(button->id());
        bool canProcess = order && order->CheckUnlocked() && !FindMissing(*order);
        button->SetCanProcessOrder(canProcess);
        ready += canProcess;
    }
    ordersCanProcessCount->SetCount(ready);
}

Shortage UiOrderArea::FindMissing(const OrderData& order) {
    Map<int, int> needed;
    for (const Ref<OrderIngredient>& each : order.ingredients) needed.set(each->itemId, each->amount);
    return Shortage::Of(needed, 0);
}

// ---- The chosen one
void UiOrderArea::OnOrderButtonClick(int slot) {
    currentOrderId = slot;
    InitDetailsWindow(slot);
}

void UiOrderArea::SetCurrentOrderButtonUp() {
    slips->SetAllUp();
    currentOrderId = INVALID_ID;
    InitDetailsWindow(INVALID_ID);
}

void UiOrderArea::InitDetailsWindow(int slot) {
    Ref<OrderData> order = UserDataManager::GetOrderData(slot);
    bool isOpen = order && order->CheckUnlocked();
    orderDetailsWindow->object.show(isOpen);
    timerWindow->object.show(order && !isOpen);
    loadingWindow->show(slot != INVALID_ID && !order);
    nothingChosen->show(slot == INVALID_ID);
    if (!order) return;
    std::string senderName = LocalizeHolder::INSTANCE->GetOrderDestName(slot);
    if (isOpen)
        orderDetailsWindow->Init(order, senderName);
    else
        ShowTimer(*order, senderName);
}

void UiOrderArea::ShowTimer(const OrderData& order, const std::string& senderName) {
    int slot = order.orderId;
    UiTimerWindow::InitData data;
    data.orderButtonId = slot;
    data.senderName = senderName;
    data.unlockStartTime = order.unlockStartTime;
    TimeShorten::InitData& dialog = data.timeDialogInitData;
    dialog.videoType = RewardVideoType::ORDER_SHORTEN;
    dialog.canWatchAd = UserDataManager::CanWatchRewardVideo(dialog.videoType);
    dialog.OnRewardVideoFinish = {this, [this, slot](bool isRewarded) {
                                      if (isRewarded) ShortenOrderWaitByVideo(slot);
                                  }};
    dialog.shortenData.unlockTime = order.unlockEndTime;
    dialog.shortenData.SetUnlocked = {
        this, [this, slot](int, std::int64_t calcTime, int) { ShortenOrderWaitTime(slot, calcTime); }};
    timerWindow->Init(data);
}

// ---- Delivery
void UiOrderArea::SubmitCurrentOrder(bool consumedJewel) {
    Ref<OrderData> order = UserDataManager::GetOrderData(currentOrderId);
    if (!order || !order->CheckUnlocked()) return;
    Shortage missing = FindMissing(*order);
    if (!missing) return PlaceOrder(order, consumedJewel);
    service<ShortagePurchase>().Offer(missing.items, 0, {this, [this] { SubmitCurrentOrder(true); }});
}

// The order is removed first, since in the tutorial the answer comes within the call that asks for it.
void UiOrderArea::PlaceOrder(const Ref<OrderData>& order, bool consumedJewel) {
    int slot = order->orderId;
    UserDataManager::TrashOrderData(slot);
    processingOrders.add(slot);
    OrderPresents::Heart heart = presents->AddHeart();
    std::int64_t now = CommonUtil::DeviceTime();
    OrderPay pay = UserDataManager::DeliverOrder(*order, now);

    auto slip = FindOrderButton(slot);
    orderDetailsWindow->HandOver(slip->object, object, {slip, [slip] { slip->ShowServed(); }});
    CreateMoveIconsAfterOrderSubmit(slot, pay, heart.isAdded);
    SetCurrentOrderButtonUp();
    areAmountsStale = true;

    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    for (const Ref<OrderIngredient>& each : order->ingredients) status->UpdateItem(each->itemId);
    PlaceOrderReq request;
    request.updatedStatus = status->ConvertToHash();
    request.deliveredAt = now;
    request.orderId = slot;
    request.isBonusEnabled = UserDataManager::IsOrderBonusHolding(now);
    bool bringsPresent = heart.bringsPresent;
    NetworkManager::Instance()->PlaceOrder(request, consumedJewel).Then({{this, [this, slot, bringsPresent] {
                                                                              OnReqPlaceOrderSuccess(
                                                                                  slot, bringsPresent);
                                                                          }}});
}

void UiOrderArea::CreateMoveIconsAfterOrderSubmit(int slot, const OrderPay& pay, bool isHeartAdded) {
    Vec2 from = FindOrderButton(slot)->object.center();
    List<MoveIconData> icons;
    auto fly = [&](MoveIconType type, int amount) {
        if (amount > 0) icons.add({.num = amount, .type = type, .startPosition = from});
    };
    fly(MoveIconType::Jewel, pay.jewel);
    fly(MoveIconType::Coin, pay.coin);
    fly(MoveIconType::Xp, pay.xp);
    fly(MoveIconType::Heart, isHeartAdded);
    // The customer pays when the goods have arrived. The other icons set out after the first one.
    if (icons.size()) icons[0].delay = UiOrderDetailsWindow::HAND_OVER_SECONDS;
    if (auto layer = MoveIconLayer::Instance()) layer->MoveIcon(icons);
}

void UiOrderArea::OnReqPlaceOrderSuccess(int slot, bool bringsPresent) {
    Ref<OrderData> next = std::exchange(GameData::INSTANCE->sessionData->placeOrderResponseOrder, nullptr);
    if (next) UserDataManager::GetOrderDataDict().set(slot, next);
    OnNextOrder(slot);
    if (bringsPresent) presents->OnPresentAnswered();
}

// The player may have chosen the slot while it was empty.
void UiOrderArea::OnNextOrder(int slot) {
    processingOrders.remove(slot);
    InitOrderButton(slot);
    if (slot == currentOrderId) InitDetailsWindow(slot);
}

// ---- Another order in its place
ServerReply UiOrderArea::Refuse(int slot, std::int64_t at) {
    UserDataManager::TrashOrderData(slot);
    processingOrders.add(slot);
    CancelOrderReq request;
    request.orderId = slot;
    request.canceledAt = at;
    return NetworkManager::Instance()->CancelOrder(request);
}

void UiOrderArea::OnBtnCancelCurrentOrder() {
    int slot = currentOrderId;
    if (!UserDataManager::GetOrderData(slot)) return;
    std::int64_t now = CommonUtil::DeviceTime();
    int wait = setting("order_cancel_interval");
    FindOrderButton(slot)->Lock(now, now + wait * 1000);
    Refuse(slot, now).Then({{this, [this, slot] { OnNextOrder(slot); }}});
    InitDetailsWindow(slot);
    areAmountsStale = true;
}

void UiOrderArea::OnBtnReload() {
    int slot = currentOrderId;
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::ORDER_SHORTEN,
                                          {this, [this, slot](bool isRewarded) {
                                               if (isRewarded) start(ReloadOrder(slot));
                                           }});
}

Routine UiOrderArea::ReloadOrder(int slot) {
    if (!UserDataManager::GetOrderData(slot)) co_return;
    InputBlock block(blockerKey);
    ServerReply reply = Refuse(slot, CommonUtil::DeviceTime());
    co_await reply;
    if (!reply.ok()) co_return;
    ShortenOrderWaitByVideo(slot);
    OnNextOrder(slot);  // not called yet if there was no wait to end
}

// ---- An order that its customer is still writing
void UiOrderArea::SetOrderUnlocked(int slot) {
    if (Ref<OrderData> order = UserDataManager::GetOrderData(slot)) order->SetUnlocked();
    OnNextOrder(slot);
}

void UiOrderArea::ShortenOrderWaitTime(int slot, std::int64_t calcTime) {
    SetOrderUnlocked(slot);
    ShortenOrderWaitReq request;
    request.orderId = slot;
    request.shortenedAt = calcTime;
    NetworkManager::Instance()->ShortenOrderWait(request);
}

void UiOrderArea::ShortenOrderWaitByVideo(int slot) {
    Ref<OrderData> order = UserDataManager::GetOrderData(slot);
    if (!order || order->CheckUnlocked()) return;
    ShortenOrderWaitWithVideoReq request;
    request.orderId = slot;
    NetworkManager::Instance()->ShortenOrderWaitWithVideo(request);
    SetOrderUnlocked(slot);
}

// ---- After the tutorial
void UiOrderArea::OnTutorialFinish() {
    if (instance) instance->start(instance->ReloadAfterTutorial());
}
Routine UiOrderArea::ReloadAfterTutorial() {
    SetCurrentOrderButtonUp();
    InputBlock block(blockerKey);
    ServerReply reply = NetworkManager::Instance()->GetOrderList();
    co_await reply;
    RefreshOrderButtons();
    presents->Reload();
}

// ---- Events that pay more
void UiOrderArea::SyncBonusDisplayWithServer() {
    if (std::exchange(refreshingBonusEvent, true)) return;
    NetworkManager::Instance()->GetBonusEventData({}).Then(
        {{this,
          [this] {
              refreshingBonusEvent = false;
              bonusDisplay->Reset();
          }},
         {this, [this](int, int) { refreshingBonusEvent = false; }}});
}

// ---- What presents are about
void UiOrderArea::OpenPresentBoxInformationPopup() {
    Ref<Setting> help = SettingHolder::INSTANCE->FindByKey("order_box_description_user_help");
    if (help && !service<TutorialState>().IsTutorial()) StoryPopups::CreateInitHelpPopup(help->value);
}
