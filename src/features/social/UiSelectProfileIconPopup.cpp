#include "features/social/UiSelectProfileIconPopup.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/social/UiSelectableProfileIcon.h"
#include "net/NetworkManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiSelectProfileIconPopup, Component)
FIELDS(UiSelectProfileIconPopup, imgCurrentIcon, txtIconName, content, iconTemplate)
HANDLERS(UiSelectProfileIconPopup, OnBtnOk)

void UiSelectProfileIconPopup::Init(int initialIconId, const List<int>& selectableIcons,
                                    const Action<int>& OnSelect) {
    onSelect = OnSelect;
    for (int id : selectableIcons) {
        auto icon = instantiate(iconTemplate, content);
        icon->Init(id);
        icon->onTouch.add({this, &UiSelectProfileIconPopup::OnBtnIcon});
    }
    bool isOwned = selectableIcons.has(initialIconId);  // false if the player has never chosen an icon
    if (isOwned || selectableIcons.size()) OnBtnIcon(isOwned ? initialIconId : selectableIcons[0]);
}
void UiSelectProfileIconPopup::OnBtnIcon(int id) {
    currentIconId = id;
    RefreshHighlightAndIconAndName();
}

// A new portrait counts as seen as soon as it is shown large, even if OK is never tapped.
void UiSelectProfileIconPopup::RefreshHighlightAndIconAndName() {
    for (const Handle<UiSelectableProfileIcon>& icon : content->all<UiSelectableProfileIcon>()) {
        bool isCurrent = icon->GetId() == currentIconId;
        icon->imgHighlight->show(isCurrent);
        if (!isCurrent || !icon->isNew()) continue;
        icon->SetNewTextVisible(false);
        NetworkManager::Instance()->CheckProfileIcons({currentIconId});
    }
    imgCurrentIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, currentIconId);
    txtIconName->text = LocalizeHolder::INSTANCE->GetProfileIconName(currentIconId);
}

void UiSelectProfileIconPopup::OnBtnOk() {
    onSelect(currentIconId);
    object.get<UiPopupScript>()->Close();
}
