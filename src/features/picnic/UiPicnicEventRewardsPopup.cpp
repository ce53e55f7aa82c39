#include "features/picnic/UiPicnicEventRewardsPopup.h"

#include <algorithm>

#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/picnic/PicnicLook.h"
#include "features/picnic/UiPicnicReward.h"
#include "features/picnic/UiPointHelpPopup.h"
#include "features/story/StoryPopups.h"
#include "ui/lists/UiReuseList.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiPicnicEventRewardsPopup, Component)
FIELDS(UiPicnicEventRewardsPopup, totalPointImage, totalPointText, rewardList, picnicRewardTemplate)
HANDLERS(UiPicnicEventRewardsPopup, OpenHelpPopup, ShowFirstCharaTalk)

void UiPicnicEventRewardsPopup::OnCreated() {
    totalPointImage->sprite = PicnicLook::Point();
    totalPointText->text = formatAmount(UserDataManager::GetPicnicTotalPoint());
    List<Ref<PicnicReward>> rewards = UserDataManager::GetPicnicRewards();
    if (!rewards) return;
    rewardList->Init(rewards, picnicRewardTemplate);
    rewardList->SetScrollValueY(CalcInitScrollValue());
}

// Scrolls to the next reward, with a bit of the one before it in sight.
float UiPicnicEventRewardsPopup::CalcInitScrollValue() const {
    constexpr float ABOVE_NEXT = 50;
    int won = 0;
    for (const Ref<PicnicReward>& reward : UserDataManager::GetPicnicRewards())
        won += reward->point <= UserDataManager::GetPicnicTotalPoint();
    float row = picnicRewardTemplate->object.size.y + rewardList->space;
    return std::max(0.f, float(won) * row + rewardList->topPad - ABOVE_NEXT);
}

void UiPicnicEventRewardsPopup::OpenHelpPopup() {
    PopupManager::Instance()->CreatePopup<UiPointHelpPopup>(true);
}
void UiPicnicEventRewardsPopup::ShowFirstCharaTalk() {
    if (Ref<PicnicEventType> picnic = UserDataManager::GetPicnicEventType())
        StoryPopups::CreateTalkOfStory(picnic->event_group_id, BGM_TRACK::SUB);
}
