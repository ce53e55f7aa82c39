// What happens from the press on "Collect" to the last thing that has flown away.

#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProdEventData.h"
#include "core/services/CardDisplay.h"
#include "features/festival/ProdEventManager.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "net/NetworkManager.h"
#include "ui/blocker/InputBlock.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

namespace {

// As it will be: asked before it is added, since a second card or profile icon becomes experience.
PresentBoxItem presentOf(int number) {
    const ProdEventReward& reward = *ProdEventManager::FindProdEventReward(number);
    return UserDataManager::ConvertDuplicatedIconCardToXP(reward.presentType, reward.presentCode,
                                                          reward.presentAmount);
}

void showBoxes(const ProdEventReceiveRes& answer) {
    if (!answer.boxes) return;
    for (const Ref<ProdEventRewardPresentBox>& box : answer.boxes)
        if (box->boxItems && box->boxItems.size())
            PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(box->boxId, box->boxItems);
}

// Stories and cards first, one after the other, then what is in boxes; the rest flies to its counters.
Routine showPresents(List<PresentBoxItem> presents, Ref<ProdEventReceiveRes> answer) {
    List<MoveIconData> icons;
    for (const PresentBoxItem& present : presents) {
        switch (present.presentType) {
            case PresentType::CHARA_TALK: {
                auto talk = StoryPopups::CreateTalkOfStory(present.presentCode, BGM_TRACK::MAIN);
                co_await until([talk] { return !talk; });
                break;
            }
            case PresentType::CARD: service<CardDisplay>().ShowCard(present.presentCode, {}); break;
            case PresentType::PRESENT_BOX: break;
            default:
                icons.add(PresentRewards::CreateMoveIconData(present.presentType, present.presentCode,
                                                             present.presentAmount, false));
        }
    }
    showBoxes(*answer);
    co_await PresentRewards::AllSeen();
    MoveIconLayer::Instance()->MoveIcon(icons);
}

}  // namespace

Routine ProdEventManager::ReceiveProdEventRewards(List<int> rewardNumbers, Action<List<int>> received) {
    rewardNumbers.sort([](int a, int b) { return a < b; });
    Map<int, PresentBoxItem> presents;
    for (int number : rewardNumbers)
        if (FindProdEventReward(number)) presents.set(number, presentOf(number));
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    List<int> given = ReceiveRewards(rewardNumbers, *status);
    if (!given.size()) {
        received(given);
        co_return;
    }

    ProdEventReceiveReq request;
    request.prodEventId = GetEventId();
    request.rewardNumbers = given;
    request.receivedAt = CommonUtil::DeviceTime();
    request.updatedStatus = status->ConvertToHash();
    InputBlock block(BLOCKER_KEY);
    Reply<ProdEventReceiveRes> answer = NetworkManager::Instance()->Ask(Api::ProdEventReceive, request);
    co_await answer;
    if (!answer.ok()) co_return;
    co_await block.ReleaseAndWait();
    received(given);
    List<PresentBoxItem> shown;
    for (int number : given) shown.add(presents[number]);
    co_await showPresents(shown, *answer);
}
