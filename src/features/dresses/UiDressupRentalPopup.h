#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class FittingRoom;
class UiPriceButton;
struct DressRentalPromotion;

// Rents a dress for fifteen days, for jewels or a ticket.
class UiDressupRentalPopup : public Component {
public:
    static void Open(const Action<>& afterRentalAction, int charaDressId);

    Handle<FittingRoom> fittingRoom;
    Handle<UiPriceButton> rentalJewelButton, useRentalItemButton;
    Handle<Object> textPointBonusCaution;

    void OnRentalJewelButtonClicked();
    void OnRentalUseRentalTicketButtonClicked();

private:
    void Init(int charaDressId);
    Routine WatchPicnic();
    Routine RentForJewels();
    void TellThatPriceChanged();
    void ShowRented();

    int charaDressId = 0;
    Ref<DressRentalPromotion> promotionData;  // as it was when the popup opened
    Action<> afterRentalAction;
};
