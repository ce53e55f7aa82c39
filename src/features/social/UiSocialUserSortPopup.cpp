#include "features/social/UiSocialUserSortPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/touch/Toggle.h"
#include "features/social/SocialSort.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiSocialUserSortPopup, Component)
FIELDS(UiSocialUserSortPopup, sortButtons, defaultSortToggle, dockOnlyHelpToggle)
HANDLERS(UiSocialUserSortPopup, OnClickOK)

// Names what a button sorts by, and in which direction.
static void label(const UiButton& button, const char* textKey, const char* directionKey) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    button.object.find("Text")->get<Text>()->text =
        texts.GetText(textKey) + " " + texts.GetText(directionKey);
}
void UiSocialUserSortPopup::OnCreated() {
    constexpr const char *LOGIN = "social_sort_user_last_login_data_text",
                         *LEVEL = "social_sort_user_level_text";
    constexpr const char *UP = "menu_item_sort_type_ascending", *DOWN = "menu_item_sort_type_descending";
    label(*sortButtons[2], LOGIN, UP);
    label(*sortButtons[3], LOGIN, DOWN);
    label(*sortButtons[4], LEVEL, DOWN);
    label(*sortButtons[5], LEVEL, UP);
    for (int i = 0; i < sortButtons.size(); ++i)
        sortButtons[i]->onClick.add({this, [this, i] { SetSortType(i + 1); }});
}
void UiSocialUserSortPopup::Init(const Action<>& sortAction) {
    onSorted = sortAction;
    SetSortType(SocialSort::Current().type);
    defaultSortToggle->on = UserDataManager::IsRetentionSocialSortType();
    dockOnlyHelpToggle->on = SocialSort::isOnlyDockHelpUserNow;
}
void UiSocialUserSortPopup::SetSortType(int to) {
    sortType = to;
    for (int i = 0; i < sortButtons.size(); ++i) sortButtons[i]->ShowLikeAsPressedToggle(i + 1 == sortType);
}

void UiSocialUserSortPopup::OnClickOK() {
    SocialSort before = SocialSort::Current();
    SocialSort::isOnlyDockHelpUserNow = dockOnlyHelpToggle->on;
    SocialSort::noSaveSortType = sortType;
    UserDataManager::SetIsRetentionSocialSortType(defaultSortToggle->on);
    UserDataManager::SetDefaultSocialSortType(defaultSortToggle->on ? sortType : 1);
    if (SocialSort::Current() != before) onSorted();
    object.get<UiPopupScript>()->Close();
}
