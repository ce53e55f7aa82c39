// Filling crates: the player's own, and those of friends.

#include "app/SEManager.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "features/dock/DockPopup.h"
#include "features/dock/DockPopupManager.h"
#include "features/dock/DockPopupShipCompartment.h"
#include "features/dock/LoadPayment.h"
#include "features/items/CanPay.h"
#include "net/DockModule.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"

static DockModule& server() { return *NetworkManager::Instance()->dockModule; }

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
    auto isEmpty = [docks = dockData, ship, compartment] {  // a friend may fill it meanwhile
        Ref<ShipItem> item = docks->GetShipItem(ship, compartment);
        return !item->loaded && !item->helpCompleted;
    };
    if (!isEmpty() || !canPay(payment.GetCost(), 0, again, isEmpty)) return;
    start(dockData->isOtherPlayer ? HelpFriend(ship, compartment, payment)
                                  : Load(ship, compartment, payment));
}

// The player waits for the answer only if a friend may have filled the crate already, or if the ship is now
// full and departs.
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
    ServerReply reply = server().Load(shipIndex, compartment, payment.GetMethod(), isFull);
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

// A friend was faster: gets the crate, with the friend's name, from the server.
Routine DockPopupManager::TakeOverHelp(int ship, int compartment) {
    Reply<DockRes> answer = NetworkManager::Instance()->Ask(Api::DockShow, {});
    co_await answer;
    if (!answer.ok()) co_return;
    answer->dockData->SortShipsAndTheirItems();
    dockData->ReplaceShipItem(ship, answer->dockData->GetShipItem(ship, compartment));
    ShowHelpOfFriend(ship);
}

// Also called after the player has filled another crate: the server's answer may tell of a friend's help.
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
    ServerReply reply = server().RewardHelp(shipIndex, compartment, isFull);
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
    request.shipIndex = shipIndex;
    request.itemIndex = compartment;
    request.method = int(payment.GetMethod());
    request.updatedAt = item->updatedAt;
    request.updatedStatus = status->ConvertToHash();
    ServerReply reply = server().HelpLoad(request);
    co_await reply;
    bool isTooLate = reply.errorCode() == PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE;
    if (!reply.ok() && !isTooLate) co_return;
    if (isTooLate) {
        payment.GiveBack();
        item->helpCompleted = true;
    } else
        UserDataManager::RaiseQuestEvent(QuestType::DOCK_HELP, 0, 1);
    co_await block.ReleaseAndWait();
    onShipChanged.raise(shipIndex);
    if (isTooLate) {
        popup->RefreshCompartment(shipIndex, compartment);
        TellThatSomebodyWasFaster();
    } else {
        SEManager::Play(SE_TRACK::DOCK_GAVE_HELP);
        popup->ShowLoading(shipIndex, compartment);
    }
}
