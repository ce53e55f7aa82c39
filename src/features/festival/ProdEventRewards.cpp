// Taking rewards, from the tap on "Collect" to the end of the last animation.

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
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

namespace {

constexpr int FROM_FESTIVAL = -5;  // a presentId for a box that isn't from the order page

List<Ref<ProdEventRewardPresentBox>> fullBoxes(const ProdEventReceiveRes& answer) {
    List<Ref<ProdEventRewardPresentBox>> full;
    if (!answer.boxes) return full;
    for (const Ref<ProdEventRewardPresentBox>& box : answer.boxes)
        if (box->boxItems && box->boxItems.size()) full.add(box);
    return full;
}

// Stories first, one after the other, then cards and what is in boxes; the rest flies to its counters.
Routine showPresents(List<PresentBoxItem> presents, List<Ref<ProdEventRewardPresentBox>> boxes) {
    using enum PresentType;
    List<MoveIconData> icons;
    for (const PresentBoxItem& present : presents) {
        if (present.presentType != CHARA_TALK) continue;
        auto talk = StoryPopups::CreateTalkOfStory(present.presentCode, BGM_TRACK::MAIN);
        co_await until([talk] { return !talk; });
    }
    for (const PresentBoxItem& present : presents)
        if (present.presentType == CARD)
            service<CardDisplay>().ShowCard(present.presentCode, {});
        else if (present.presentType != CHARA_TALK && present.presentType != PRESENT_BOX)
            icons.add(PresentRewards::CreateMoveIconData(present.presentType, present.presentCode,
                                                         present.presentAmount, false));
    for (const Ref<ProdEventRewardPresentBox>& box : boxes)
        PresentRewards::ShowOpenPresentAnimation(FROM_FESTIVAL, box->boxId, box->boxItems, false);
    co_await PresentRewards::AllSeen();
    MoveIconLayer::Instance()->MoveIcon(icons);
}

}  // namespace

PresentBoxItem ProdEventManager::PresentOf(const ProdEventReward& reward) {
    if (HasReceived(reward)) return {reward.presentAmount, reward.presentCode, reward.presentType};
    return UserDataManager::ConvertDuplicatedIconCardToXP(reward.presentType, reward.presentCode,
                                                          reward.presentAmount);
}

Routine ProdEventManager::ReceiveProdEventRewards(List<int> rewardNumbers, Action<List<int>> received) {
    rewardNumbers.sort([](int a, int b) { return a < b; });
    Map<int, PresentBoxItem> presents;
    for (int number : rewardNumbers)
        if (Ref<ProdEventReward> reward = FindProdEventReward(number))
            presents.set(number, PresentOf(*reward));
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
    List<Ref<ProdEventRewardPresentBox>> boxes = fullBoxes(**answer);
    for (const Ref<ProdEventRewardPresentBox>& box : boxes) UserDataManager::AddOpenedBox(box->boxItems);
    co_await block.ReleaseAndWait();
    received(given);
    List<PresentBoxItem> shown;
    for (int number : given) shown.add(presents[number]);
    // Runs on PopupManager, so that all is shown even if the event's popup is closed meanwhile, such as by a
    // tap that was meant for a story.
    co_await PopupManager::Instance()->start(showPresents(shown, boxes));
}
