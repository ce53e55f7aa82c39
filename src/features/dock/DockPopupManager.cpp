#include "features/dock/DockPopupManager.h"

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/dock/BloomingPopup.h"
#include "features/dock/DockPopup.h"
#include "features/dock/DockPopupShip.h"
#include "features/dock/DockPopupShipCompartment.h"
#include "features/dock/DockPopupShipManager.h"
#include "features/dock/LoadPayment.h"
#include "features/dock/UiDockConfirmPopup.h"
#include "features/items/CanPay.h"
#include "features/items/UiWarehouseMaxAlertPopup.h"
#include "net/DockModule.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(DockPopupManager, Component)
FIELDS(DockPopupManager, onShipChanged)
HANDLERS(DockPopupManager, OnEventOpenDockPopup)

static constexpr const char* BLOCKLAYER_KEY = "DockPopupManager";

static DockModule& server() { return *NetworkManager::Instance()->dockModule; }

void DockPopupManager::Init(const Ref<DockData>& dock, float secondsForSecondShip) {
    dockData = dock;
    timeForSecondShipToArrive = secondsForSecondShip;
}

void DockPopupManager::OnEventOpenDockPopup() {
    if (popup) return;
    popup = PopupManager::Instance()->CreatePopup<DockPopup>(true);
    popup->Init(dockData);
    popup->object.get<UiPopupScript>()->onCloseEvent.add({this, [this] { popup = nullptr; }});
    popup->onCompartmentTouched.add({this, &DockPopupManager::OnShipCompartmentTouch});
    popup->onLoad.add({this, &DockPopupManager::LoadShipCompartment});
    popup->onAskForHelp.add({this, &DockPopupManager::AskForHelp});
    popup->onRewardTouched.add({this, &DockPopupManager::OnShipWithRewardTouched});
    popup->onBtnUnlockShip.add({this, &DockPopupManager::AskToAddShip});
    for (int i = 0; i < popup->ships.size(); ++i)
        popup->ships[i]->onJourneyShortened.add({this, [this, i] { onShipChanged.raise(i); }});
}

void DockPopupManager::OnShipCompartmentTouch(int ship, int compartment) {
    using enum DockCompartmentState;
    bool isOwn = !dockData->isOtherPlayer;
    DockCompartmentState state = dockData->GetShipItem(ship, compartment)->GetCompartmentState(!isOwn);
    popup->CloseCompartmentMenu();
    if (state == NOT_PACKED_PLEASE_HELP || (isOwn && state == NOT_PACKED_NO_HELP))
        popup->ShowCompartmentMenu(ship, compartment);
    else if (state == HELPED_NOT_THANKS)
        start(ThankForHelp(ship, compartment));
}

// ---- Filling a crate
void DockPopupManager::LoadShipCompartment(int ship, int compartment, DockLoadMethod method) {
    Ref<ShipItem> item = dockData->GetShipItem(ship, compartment);
    if (method != DockLoadMethod::VIDEO) return Fill(ship, compartment, {*item, method});
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::DOCK_LOAD,
                                          {this, [this, ship, compartment, item](bool isRewarded) {
                                               if (isRewarded)
                                                   Fill(ship, compartment, {*item, DockLoadMethod::VIDEO});
                                           }});
}

void DockPopupManager::Fill(int ship, int compartment, const LoadPayment& payment) {
    Action<> again{this, [this, ship, compartment, payment] { Fill(ship, compartment, payment); }};
    if (dockData->GetShipItem(ship, compartment)->loaded || !canPay(payment.GetCost(), 0, again)) return;
    start(dockData->isOtherPlayer ? HelpFriend(ship, compartment, payment)
                                  : Load(ship, compartment, payment));
}

// Only what a friend may have filled already, or what lets the ship sail, keeps the player waiting.
Routine DockPopupManager::Load(int shipIndex, int compartment, LoadPayment payment) {
    Ref<Ship> ship = dockData->GetShip(shipIndex);
    Ref<ShipItem> item = ship->items[compartment];
    bool isAskedFor = item->helpRequested, isHelping = ship->IsHelping();
    payment.Pay(*item);
    item->loaded = true;
    item->videoWatched = payment.GetMethod() == DockLoadMethod::VIDEO;
    bool isFull = ship->IsFullyLoaded();

    InputBlock block;
    if (isAskedFor || isFull)
        block = InputBlock(BLOCKLAYER_KEY);
    else
        popup->ShowLoading(shipIndex, compartment);
    ServerReply reply;
    server().Load(shipIndex, compartment, payment.GetMethod(), isFull, reply);
    co_await reply;
    if (reply.errorCode() == PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE) {
        payment.GiveBack();
        co_await TakeOverHelp(shipIndex, compartment);
        co_await block.ReleaseAndWait();
        co_return TellThatSomebodyWasFaster();
    }
    if (!reply.ok()) co_return;
    if (isFull || isAskedFor) popup->ShowLoading(shipIndex, compartment);
    if (isFull)
        co_await LaunchShip(shipIndex, block);
    else if (isHelping && !isAskedFor)
        ShowHelpOfFriend(shipIndex);
}

// A friend has filled it first: what the player sees of it comes from the server.
Routine DockPopupManager::TakeOverHelp(int ship, int compartment) {
    Reply<DockRes> answer = NetworkManager::Instance()->Ask(Api::DockShow, {});
    co_await answer;
    if (!answer.ok()) co_return;
    answer->dockData->SortShipsAndTheirItems();
    dockData->ReplaceShipItem(ship, answer->dockData->GetShipItem(ship, compartment));
    ShowHelpOfFriend(ship);
}

// The answer to another load may have brought it, too.
void DockPopupManager::ShowHelpOfFriend(int shipIndex) {
    Ref<Ship> ship = dockData->GetShip(shipIndex);
    if (!ship->IsHelpCompleted()) return;
    if (popup) popup->RefreshCompartment(shipIndex, ship->getHelpRequestedCompartmentIndex());
    onShipChanged.raise(shipIndex);
}

void DockPopupManager::TellThatSomebodyWasFaster() {
    auto message = PopupManager::Instance()->CreateOkPopup();
    message->SetTitleFromKey("common_confirm");
    message->SetBodyTextFromKey("dock_alert_already_full");
}

// ---- Friends
void DockPopupManager::AskForHelp(int ship, int compartment) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    PopupManager::Instance()->CreateYesNoPopup(
        texts.GetText("common_confirm"), texts.GetText("dock_help_confirm_mes"),
        {this, [this, ship, compartment] { RequestHelp(ship, compartment); }});
}

void DockPopupManager::RequestHelp(int shipIndex, int compartment) {
    Ref<Ship> ship = dockData->GetShip(shipIndex);
    if (ship->IsCompartmentLoaded(compartment) || ship->IsHelpRequested()) return;
    ship->SetHelpRequested(compartment);
    server().RequestHelp(shipIndex, compartment);
    if (popup) popup->RefreshCompartment(shipIndex, compartment);
    SEManager::Play(SE_TRACK::DOCK_ASK_FOR_HELP);
}

Routine DockPopupManager::ThankForHelp(int shipIndex, int compartment) {
    Ref<Ship> ship = dockData->GetShip(shipIndex);
    ship->items[compartment]->SetLoadedHelpThanked();
    popup->RefreshCompartment(shipIndex, compartment);
    popup->GetCompartment(shipIndex, compartment)->PlayThankedAnimation();
    onShipChanged.raise(shipIndex);

    bool isFull = ship->IsFullyLoaded();
    InputBlock block;
    if (isFull) block = InputBlock(BLOCKLAYER_KEY);
    ServerReply reply;
    server().RewardHelp(shipIndex, compartment, isFull, reply);
    co_await reply;
    if (isFull && reply.ok()) co_await LaunchShip(shipIndex, block);
}

Routine DockPopupManager::HelpFriend(int shipIndex, int compartment, LoadPayment payment) {
    InputBlock block(BLOCKLAYER_KEY);
    Ref<ShipItem> item = dockData->GetShipItem(shipIndex, compartment);
    payment.Pay(*item);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    for (auto [id, count] : payment.GetCost()) status->UpdateItem(id);
    DockHelpLoadReq request;
    request.targetUserId = UserDataManager::GetOtherUserId();
    request.shipIndex = shipIndex, request.itemIndex = compartment;
    request.method = int(payment.GetMethod());
    request.updatedAt = item->updatedAt;
    request.updatedStatus = status->ConvertToHash();
    ServerReply reply;
    server().HelpLoad(request, reply);
    co_await reply;
    bool isTooLate = reply.errorCode() == PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE;
    if (!reply.ok() && !isTooLate) co_return;
    if (isTooLate) {
        payment.GiveBack();
        item->helpCompleted = true;
    } else
        UserDataManager::RaiseQuestEvent(QuestType::DOCK_HELP, 0, 1);
    co_await block.ReleaseAndWait();
    if (isTooLate) {
        popup->RefreshCompartment(shipIndex, compartment);
        TellThatSomebodyWasFaster();
    } else {
        SEManager::Play(SE_TRACK::DOCK_GAVE_HELP);
        popup->ShowLoading(shipIndex, compartment);
    }
    onShipChanged.raise(shipIndex);
}

// ---- The second ship
void DockPopupManager::AskToAddShip(int ship) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    popup->CloseCompartmentMenu();
    PopupManager::Instance()->CreatePopup<UiDockConfirmPopup>(true)->Init(
        {.yesCallback = {this, [this, ship] { AddShip(ship); }},
         .cost = UserDataManager::GetSecondShipCost(),
         .bodyText = texts.GetText("dock_unlock_ship_confirm_mes"),
         .yesButtonText = texts.GetText("dock_unlock_ship_confirm_button")});
}

void DockPopupManager::AddShip(int ship) {
    int cost = UserDataManager::GetSecondShipCost();
    if (dockData->IsShipUnlocked(ship) || cost < 0) return;
    if (!canPay({}, cost, {this, [this, ship] { AddShip(ship); }})) return;
    UserDataManager::UseCoin(cost);
    start(AwaitNewShip(ship));
}

Routine DockPopupManager::AwaitNewShip(int ship) {
    InputBlock block(BLOCKLAYER_KEY);
    ServerReply reply;
    server().AddShip(ship, timeForSecondShipToArrive, reply);
    co_await reply;
    if (!reply.ok()) co_return;
    for (auto& each : popup->ships) each->RefreshShipState();
    onShipChanged.raise(ship);
}

// ---- Trips
Routine DockPopupManager::LaunchShip(int ship, InputBlock block) {
    UserDataManager::RaiseQuestEvent(QuestType::DOCK_SHIP_LAUNCH, 0, 1);
    co_await block.ReleaseAndWait();
    popup->ships[ship]->SetOut();
    onShipChanged.raise(ship);
    SEManager::Play(SE_TRACK::DOCK_SHIP_DEPARTURE_ARRIVAL);
}

void DockPopupManager::OnShipWithRewardTouched(int shipIndex) {
    Ref<Ship> ship = dockData->GetShip(shipIndex);
    popup->CloseCompartmentMenu();
    if (dockData->isOtherPlayer || !ship->IsFullyLoaded() || !ship->rewardItem ||
        !ship->ShipArrived(CommonUtil::DeviceTime()))
        return;
    const PresentBoxItem& reward = *ship->rewardItem;
    if (MaxDirectory::CheckWontGoOverMax(reward.presentType, reward.presentCode, reward.presentAmount)) {
        start(CollectReward(shipIndex));
        return;
    }
    if (PopupManager::Instance()->GetPopup<UiWarehouseMaxAlertPopup>()) return;
    auto message = PopupManager::Instance()->CreateOkPopup();
    message->SetTitleFromKey("common_confirm");
    message->SetBodyTextFromKey("popup_warehouse_title_capacity");
}

// Whatever isn't a box is the player's before the request, whose digest counts it.
Routine DockPopupManager::CollectReward(int ship) {
    InputBlock block(BLOCKLAYER_KEY);
    PresentBoxItem reward = *dockData->GetShip(ship)->rewardItem;
    DockReceiveReq request;
    request.shipIndex = ship;
    request.receiveTime = CommonUtil::DeviceTime();
    bool isBox = reward.presentType == PresentType::PRESENT_BOX;
    MoveIconData icon;
    if (!isBox) {
        icon = PresentRewards::CreateMoveIconData(reward.presentType, reward.presentCode,
                                                  reward.presentAmount, true);
        icon.startPosition = popup->ships[ship]->GetView()->bloomingPopup->object.center();
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        UserDataManager::AddPresentItem(reward.presentType, reward.presentCode, reward.presentAmount, *status,
                                        false);
        request.updatedStatus = status->ConvertToHash();
    }
    ServerReply reply;
    server().Receive(request, reply);
    co_await reply;
    if (!reply.ok()) co_return;
    List<Ref<PresentBoxItem>> items =
        std::exchange(GameData::INSTANCE->sessionData->dockRewardPresentBoxItems, nullptr);
    if (isBox) {
        UserDataManager::AddPresentRewardsToData(items);
        UserDataManager::RaiseQuestEvent(QuestType::PRESENT_OPEN, 0, 1);
    }
    co_await block.ReleaseAndWait();
    popup->ships[ship]->RefreshShipState();
    onShipChanged.raise(ship);
    if (isBox)
        co_await OpenBox(reward.presentCode, items);
    else if (auto layer = MoveIconLayer::Instance())
        layer->MoveIcon({icon});
}

Routine DockPopupManager::OpenBox(int boxId, List<Ref<PresentBoxItem>> items) {
    popup->Hide();
    auto opening = PresentRewards::ShowOpenPresentAnimation(-1, boxId, items, false);
    co_await until([opening] { return !opening; });
    popup->Hide(false);
}
