#pragma once

#include "core/records/LotteryData.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiButton;
class UiPriceButton;
class UiTextCountIcon;

// Offers a draw for jewels or a ticket, and leads to the odds, the stamp card and the history.
class UiLotteryPopup : public Component {
public:
    Handle<Image> stage;
    Handle<UiPriceButton> playLotteryJewelButton;
    Handle<UiButton> playLotteryTicketButton;
    Handle<UiTextCountIcon> ticketCount;
    Handle<Text> stamps;
    Action<SingleDrawMethod> onPlay;

    void Play(int method);  // a SingleDrawMethod; templates write its number
    void OpenHistory();
    void OpenOdds();
    void OpenStampCard();

    void OnCreated() override;
};
