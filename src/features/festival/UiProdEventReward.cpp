#include "features/festival/UiProdEventReward.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/ProdEventData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/festival/EventTexts.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventRewardTabContent.h"

COMPONENT(UiProdEventReward, Component)
FIELDS(UiProdEventReward, pointText, itemText, itemImage, clearImage, takeButton, lockedSprite, reachedSprite)
HANDLERS(UiProdEventReward, TakeReward)

static std::string describe(const ProdEventReward& reward) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string words = texts.GetPresentInWords(reward.presentType, reward.presentCode, reward.presentAmount);
    bool isKnown = reward.presentType == PresentType::CHARA_TALK &&
                   UserDataManager::CheckStoryHasBeenDone(reward.presentCode);
    return isKnown ? words + texts.GetText("popup_picnic_already_read_talk") : words;
}

void UiProdEventReward::Init(const Ref<ProdEventReward>& of) {
    reward = of;
    pointText->text = eventPointText(reward->requiredPoint);
    itemImage->sprite =
        SpriteDirectory::Instance()->GetPresentSprite(reward->presentType, reward->presentCode);
    Refresh();
}
void UiProdEventReward::Refresh() {
    if (!reward) return;
    itemText->text = describe(*reward);
    bool isReached = ProdEventManager::CanShowReceiveButton(*reward);
    clearImage->show(ProdEventManager::HasReceived(*reward));
    takeButton->show(isReached);
    object.get<Image>()->sprite = isReached ? reachedSprite : lockedSprite;
}
void UiProdEventReward::TakeReward() { object.above<ProdEventRewardTabContent>()->ReceiveReward(*reward); }
