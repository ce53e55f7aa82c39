#pragma once

#include "core/records/LotteryData.h"
#include "features/lottery/LotteryCounter.h"

class UiTextCountIcon;

// The lottery's counter: draws one deco for jewels or a ticket, and further ones as often as the player
// likes.
class LotteryGroup : public LotteryCounter {
public:
    Handle<UiTextCountIcon> price, ticketPrice;

    bool InitContents() override;
    void OpenPopup();

private:
    void OnBtnPlayLottery(SingleDrawMethod method);
    Routine Draw(SingleDrawMethod method);
    void ShowPrize(int decoId, SingleDrawMethod method);
    void Finish();
    // Stamps before and since the first of several draws in a row, for the stamp card at their end.
    int previousStampCount = 0, addedStampCount = 0;
};
