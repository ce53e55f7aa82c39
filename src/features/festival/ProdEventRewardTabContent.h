#pragma once

#include <string>

#include "features/festival/ProdEventTabContent.h"

class Text;
class UiProdEventReward;
class UiReuseList;
struct ProdEventReward;

// All rewards by their points. Those that are reached are taken one by one, or all at once.
class ProdEventRewardTabContent : public ProdEventTabContent {
public:
    Handle<UiReuseList> reuseList;
    Handle<UiProdEventReward> prodEventRewardTemplate;
    Handle<Text> pointText;
    Handle<Object> receiveAllUiGroup;

    void Init(std::int64_t now, const Handle<ProdEventPopup>& popup) override;
    void Show() override;
    void ReceiveReward(const ProdEventReward& reward);
    void ReceiveAllPointAchievedRewards();

private:
    bool TellIfExpired();
    Routine Receive(List<int> numbers);
    Routine ReceiveAll();
    void Refresh();
    static float CalcInitScrollValue(const List<Ref<ProdEventReward>>& rewards, float step);

    bool initedReuseList = false;
    List<int> received = nullptr;  // the rewards' numbers that the last request brought; null if it failed
};
