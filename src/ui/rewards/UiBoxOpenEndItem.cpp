#include "ui/rewards/UiBoxOpenEndItem.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiImageSizeEnforcer.h"
#include "ui/motion/UiFader.h"

COMPONENT(UiBoxOpenEndItem, Component)
FIELDS(UiBoxOpenEndItem, imgIcon, imgRarityIcon, newIcon, bgFlash, txtAmount)

void UiBoxOpenEndItem::Init(const BoxOpenItem& item) {
    imgIcon->SetSprite(item.sprite);
    imgRarityIcon->sprite = item.raritySprite;
    imgRarityIcon->object.show(bool(item.raritySprite));
    newIcon->show(item.isNew);
    bgFlash->object.show(item.showBgFlash);
    bgFlash->ResetSequence();
    ShowAmount(*txtAmount, item);
    // The icon's y in the middle of the slot, for when there is no amount below it.
    constexpr float MIDDLE = 4;
    if (!txtAmount->object.shown()) imgIcon->object.position.y = MIDDLE;
}

void UiBoxOpenEndItem::ShowAmount(Text& label, const BoxOpenItem& item) {
    label.object.show(item.amount > 1);
    label.text = LocalizeHolder::INSTANCE->GetText("common_number", item.amount);
    label.align.x = item.showAmountBelowIcon ? 0.5f : 1;
}
