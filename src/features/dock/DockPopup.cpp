#include "features/dock/DockPopup.h"

#include "core/records/DockData.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "features/dock/DockPopupCompartmentMenu.h"
#include "features/dock/DockPopupShip.h"
#include "features/dock/DockPopupShipCompartment.h"
#include "features/dock/DockPopupShipManager.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(DockPopup, Component)
FIELDS(DockPopup, fadeTime, popupRootGroup, compartmentMenu, compartmentMenuCloser, ships)
HANDLERS(DockPopup, CloseCompartmentMenu, OnItemCountChange)

void DockPopup::Init(const Ref<DockData>& dock) {
    dockData = dock;
    for (int i = 0; i < ships.size(); ++i) {
        auto view = ships[i]->GetView();
        view->onCompartmentTouched.add({this, [this, i](int at) { onCompartmentTouched.raise(i, at); }});
        view->onRewardTouched.add({this, [this, i] { onRewardTouched.raise(i); }});
        view->onBtnUnlockShip.add({this, [this, i] { onBtnUnlockShip.raise(i); }});
        ships[i]->Init(dock, i);
    }
    compartmentMenu->onLoad.add({this, [this](DockLoadMethod method) {
                                     CloseCompartmentMenu();
                                     onLoad.raise(menuShip, menuCompartment, method);
                                 }});
    compartmentMenu->onAskForHelp.add({this, [this] {
                                           CloseCompartmentMenu();
                                           onAskForHelp.raise(menuShip, menuCompartment);
                                       }});
}

// ---- The menu
void DockPopup::ShowCompartmentMenu(int ship, int compartment) {
    menuShip = ship;
    menuCompartment = compartment;
    compartmentMenuCloser->show();
    compartmentMenu->Open(*dockData->GetShip(ship), compartment, GetCompartment(ship, compartment)->object,
                          dockData->isOtherPlayer);
}
void DockPopup::CloseCompartmentMenu() {
    compartmentMenu->object.hide();
    compartmentMenuCloser->hide();
}

// ---- Crates
Handle<DockPopupShipCompartment> DockPopup::GetCompartment(int ship, int compartment) const {
    return ships[ship]->GetView()->GetCompartments()[compartment];
}

void DockPopup::RefreshCompartment(int ship, int compartment) {
    const ShipItem& item = *dockData->GetShipItem(ship, compartment);
    GetCompartment(ship, compartment)->SetState(item, item.GetCompartmentState(dockData->isOtherPlayer));
}

void DockPopup::ShowLoading(int ship, int compartment) {
    const ShipItem& item = *dockData->GetShipItem(ship, compartment);
    auto crate = GetCompartment(ship, compartment);
    crate->SetState(item, item.helpRequested ? DockCompartmentState::PACKED_ANIMATION_HELP
                                             : DockCompartmentState::PACKED_ANIMATION);
    if (auto layer = MoveIconLayer::Instance())
        layer->MoveIcon({{.num = item.CalculateXpYielded(),
                          .type = MoveIconType::Xp,
                          .startPosition = crate->object.center()}});
}

void DockPopup::OnItemCountChange() {
    for (auto& ship : ships)
        for (auto& crate : ship->GetView()->GetCompartments()) crate->RefreshItemCount();
}

void DockPopup::Hide(bool hide) {
    popupRootGroup->touchable = !hide;
    tween().to(popupRootGroup, &Canvas::alpha, hide ? 0 : 1, fadeTime);
}
