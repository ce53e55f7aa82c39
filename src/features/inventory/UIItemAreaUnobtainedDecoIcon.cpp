#include "features/inventory/UIItemAreaUnobtainedDecoIcon.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UIItemAreaUnobtainedDecoIcon, ThingCard)
FIELDS(UIItemAreaUnobtainedDecoIcon, lockIcon, levelText)

void UIItemAreaUnobtainedDecoIcon::Init(int decoId, bool fromLottery, const Action<int>& onPointerClick) {
    isFromLottery = fromLottery;
    ThingCard::Init(decoId, 0,
                    SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId),
                    onPointerClick);
    RefreshLock();
}

// Higher ranks are reached by ranking up, whatever the level.
void UIItemAreaUnobtainedDecoIcon::RefreshLock() {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(id());
    bool isLocked = !isFromLottery && !deco->limited && deco->arrange_rank < 2 &&
                    CountDirectory::GetUIPlayerLevel() < deco->unlock_lv;
    lockIcon->show(isLocked);
    levelText->text = "Lv." + std::to_string(deco->unlock_lv);
}
