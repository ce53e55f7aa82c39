#pragma once

#include "features/lottery/LotteryCounter.h"

class LotteryDecos;
class LuckyBagOffer;
class Text;
struct LotteryLuckyBagHistory;

// The counter of the week's lucky bag. Looking into the bag is free; its contents are only sold together,
// until the week ends.
class LuckyBagGroup : public LotteryCounter {
public:
    Handle<Text> messageTxt;
    Handle<LuckyBagOffer> resultBuyPopup;  // a template
    Handle<LotteryDecos> purchasedPopup;   // a template

    bool InitContents() override;
    void OpenPopup();

private:
    void ShowNews() override;
    Routine Draw();
    Routine Purchase(int lotteryId);
    void Offer(const Ref<LotteryLuckyBagHistory>& bag);
    void ShowPurchased(const Ref<LotteryLuckyBagHistory>& bag, int stampsBefore);
};
