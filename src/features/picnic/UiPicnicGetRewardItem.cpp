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
    const PresentBoxItem& given = gain.given;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    itemImage->sprite = SpriteDirectory::Instance()->GetPresentSprite(given.presentType, given.presentCode);
    if (!gain.count) itemImage->color.a = PALE;
    itemText->text = texts.GetPresentInWords(given.presentType, given.presentCode, given.presentAmount);
    int missing = gain.reward->presentCount - gain.count;
    noRoomText->object.show(missing > 0);
    noRoomText->text = texts.GetText("picnic_no_room", missing);
}
