#include "features/social/UiSelectableProfileIcon.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "ui/motion/UiFader.h"

COMPONENT(UiSelectableProfileIcon, Component)
FIELDS(UiSelectableProfileIcon, icon, imgHighlight, newIcon, onTouch)
HANDLERS(UiSelectableProfileIcon, OnTouched)

void UiSelectableProfileIcon::Init(int iconId) {
    id = iconId;
    icon->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, id);
    SetNewTextVisible(UserDataManager::IsProfileIconNew(id));
}
bool UiSelectableProfileIcon::isNew() const { return newIcon->object.shown(); }
void UiSelectableProfileIcon::SetNewTextVisible(bool value) {
    newIcon->object.show(value);
    if (value) newIcon->ResetSequence();
}
