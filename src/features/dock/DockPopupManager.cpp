#include "features/dock/DockPopupManager.h"

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/dock/BloomingPopup.h"
#include "features/dock/DockPopup.h"
#include "features/dock/DockPopupShip.h"
#include "features/dock/DockPopupShipManager.h"
#include "features/dock/UiDockConfirmPopup.h"
#include "features/items/CanPay.h"
#include "features/items/UiWarehouseMaxAlertPopup.h"
#include "net/DockModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(DockPopupManager, Component)
FIELDS(DockPopupManager, onShipChanged)
HANDLERS(DockPopupManager, OnEventOpenDockPopup)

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

// ---- The second ship
void DockPopupManager::AskToAddShip(int ship) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    popup->CloseCompartmentMenu();
    PopupManager::Instance()->CreatePopup<UiDockConfirmPopup>(true)->Init(
        {.yesCallback = {this, [this, ship] { AddShip(ship); }},
         .cost = UserDataManager::GetSecondShipCost(),
         .bodyText = texts.GetText("dock_unlock_ship_confirm_mes"),
         .yesButtonText = texts.GetText("dock_unlock_ship_confirm_button"),
         .picture = "Ship"});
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
    ServerReply reply = server().AddShip(ship, timeForSecondShipToArrive);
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
    // If the warehouse is full, CheckWontGoOverMax() has opened a popup that says so.
    if (PopupManager::Instance()->GetPopup<UiWarehouseMaxAlertPopup>()) return;
    auto message = PopupManager::Instance()->CreateOkPopup();
    message->SetTitleFromKey("common_confirm");
    message->SetBodyTextFromKey("popup_warehouse_title_capacity");
}

// Rewards other than boxes are added before the request is made, since its digest must include them.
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
                                                  reward.presentAmount, false);
        icon.startPosition = popup->ships[ship]->GetView()->bloomingPopup->object.center();
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        UserDataManager::AddPresentItem(reward.presentType, reward.presentCode, reward.presentAmount, *status,
                                        false);
        request.updatedStatus = status->ConvertToHash();
    }
    ServerReply reply = server().Receive(request);
    co_await reply;
    if (!reply.ok()) co_return;
    List<Ref<PresentBoxItem>> items =
        std::exchange(GameData::INSTANCE->sessionData->dockRewardPresentBoxItems, nullptr);
    if (isBox) {
        UserDataManager::AddOpenedBox(items);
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
    if (popup) popup->Hide(false);
}
