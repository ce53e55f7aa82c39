#include "features/festival/UiProdEventReward.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/ProdEventData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventRewardTabContent.h"

COMPONENT(UiProdEventReward, Component)
FIELDS(UiProdEventReward, pointText, itemText, itemImage, clearImage, takeButton, lockedSprite, reachedSprite)
HANDLERS(UiProdEventReward, TakeReward)

static std::string describe(const ProdEventReward& reward) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string name = texts.GetPresentTypeOrName(reward.presentType, reward.presentCode);
    if (reward.presentType == PresentType::CHARA_TALK) {
        name = texts.GetText("popup_picnic_chara_talk_reward") + "<br>" + name;
        if (UserDataManager::CheckStoryHasBeenDone(reward.presentCode))
            name += "(" + texts.GetText("popup_picnic_already_read_talk") + ")";
    }
    return reward.presentAmount < 2 ? name
                                    : name + " " + texts.GetText("common_number", reward.presentAmount);
}
static Ref<Sprite> pictureOf(const ProdEventReward& reward) {
    return reward.presentType == PresentType::CHARA_TALK
               ? SpriteDirectory::GetCharaTalkIconSprite()
               : SpriteDirectory::Instance()->GetPresentSprite(reward.presentType, reward.presentCode);
}

void UiProdEventReward::Init(const Ref<ProdEventReward>& of) {
    reward = of;
    pointText->text = std::to_string(reward->requiredPoint);
    itemImage->sprite = pictureOf(*reward);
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
