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

static std::string describe(const PresentBoxItem& present) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string words =
        texts.GetPresentInWords(present.presentType, present.presentCode, present.presentAmount);
    bool isKnown = present.presentType == PresentType::CHARA_TALK &&
                   UserDataManager::CheckStoryHasBeenDone(present.presentCode);
    return isKnown ? words + texts.GetText("popup_picnic_already_read_talk") : words;
}

void UiProdEventReward::Init(const Ref<ProdEventReward>& of) {
    reward = of;
    pointText->text = eventPointText(reward->requiredPoint);
    Refresh();
}
void UiProdEventReward::Refresh() {
    if (!reward) return;
    PresentBoxItem present = ProdEventManager::PresentOf(*reward);
    itemText->text = describe(present);
    itemImage->sprite =
        SpriteDirectory::Instance()->GetPresentSprite(present.presentType, present.presentCode);
    bool canTake = ProdEventManager::CanShowReceiveButton(*reward);
    clearImage->show(ProdEventManager::HasReceived(*reward));
    takeButton->show(canTake);
    object.get<Image>()->sprite = canTake ? reachedSprite : lockedSprite;
}
void UiProdEventReward::TakeReward() { object.above<ProdEventRewardTabContent>()->ReceiveReward(*reward); }
