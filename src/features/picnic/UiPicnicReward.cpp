#include "features/picnic/UiPicnicReward.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/picnic/PicnicLook.h"
#include "features/story/StoryPopups.h"

COMPONENT(UiPicnicReward, Component)
FIELDS(UiPicnicReward, background, pointImage, itemImage, pointText, itemText, clearImage, talkReplayButton,
       nextBackground)
HANDLERS(UiPicnicReward, ShowCharaTalk)

void UiPicnicReward::OnCreated() {
    pointImage->sprite = PicnicLook::Point();
    usualBackground = background->sprite;
}

void UiPicnicReward::Init(const Ref<PicnicReward>& reward) {
    shown = reward;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    bool isTalk = reward->presentType == PresentType::CHARA_TALK;
    bool isReached = UserDataManager::GetPicnicTotalPoint() >= reward->point;
    std::string name =
        texts.GetPresentInWords(reward->presentType, reward->presentCode, reward->presentCount);
    if (isTalk && !isReached && UserDataManager::CheckStoryHasBeenDone(reward->presentCode))
        name += texts.GetText("popup_picnic_already_read_talk");
    itemText->text = name;
    itemImage->sprite =
        SpriteDirectory::Instance()->GetPresentSprite(reward->presentType, reward->presentCode);
    pointText->text = formatAmount(reward->point);
    background->sprite = reward == UserDataManager::GetNextPicnicReward() ? nextBackground : usualBackground;
    clearImage->show(isReached && !isTalk);
    talkReplayButton->show(isReached && isTalk);
}

void UiPicnicReward::ShowCharaTalk() { StoryPopups::CreateTalkOfStory(shown->presentCode, BGM_TRACK::SUB); }
