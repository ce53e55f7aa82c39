#pragma once

#include "core/records/LotteryData.h"
#include "features/lottery/LotteryCounter.h"

class UiTextCountIcon;

// The lottery's counter: draws one deco for jewels or a ticket, and then offers one more draw, until the
// stamp card is full.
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
