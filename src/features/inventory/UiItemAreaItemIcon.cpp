#include "features/inventory/UiItemAreaItemIcon.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiItemAreaItemIcon, ThingCard)
FIELDS(UiItemAreaItemIcon, flash, charaTalkIcon)

void UiItemAreaItemIcon::Init(int itemId, int count, const Action<int>& onPointerClick) {
    Ref<Sprite> sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, itemId);
    ThingCard::Init(itemId, count, sprite, onPointerClick);
    countText->object.show(!FarmBackgroundHolder::INSTANCE->FindByItemId(itemId));
    flash->sprite = sprite;
    flash->object.show(isCharaTalkPlay());
    charaTalkIcon->show(isCharaTalkPlay());
}

bool UiItemAreaItemIcon::isCharaTalkPlay() const {
    Ref<FarmBackground> view = FarmBackgroundHolder::INSTANCE->FindByItemId(id());
    return view && view->first_change_event_group_id &&
           !UserDataManager::CheckStoryHasBeenDone(view->first_change_event_group_id);
}
