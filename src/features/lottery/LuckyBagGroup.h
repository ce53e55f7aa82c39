#pragma once

#include "features/lottery/LotteryCounter.h"

class LotteryDecos;
class LuckyBagOffer;
class Text;
struct LotteryLuckyBagHistory;

// The week's lucky bag. Looking inside costs nothing; whoever likes it takes all of it, until the week ends.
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
