#include "features/picnic/UiPicnicGetRewardItem.h"

#include "app/SpriteDirectory.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiPicnicGetRewardItem, Component)
FIELDS(UiPicnicGetRewardItem, itemImage, itemText, noRoomText)

void UiPicnicGetRewardItem::Init(const PicnicGain& gain) {
    constexpr float PALE = 0.4f;
    const PicnicReward& reward = *gain.reward;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    itemImage->sprite = SpriteDirectory::Instance()->GetPresentSprite(reward.presentType, reward.presentCode);
    if (!gain.count) itemImage->color.a = PALE;
    itemText->text = texts.GetPresentInWords(reward.presentType, reward.presentCode, gain.count);
    noRoomText->object.show(gain.count < reward.presentCount);
    noRoomText->text = texts.GetText("picnic_no_room", reward.presentCount - gain.count);
}
