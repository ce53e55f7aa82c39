#include "features/story/UiHelpPopupListButton.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/UserHelpHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiHelpPopupPage.h"

COMPONENT(UiHelpPopupListButton, Component)
FIELDS(UiHelpPopupListButton, text, picture)
HANDLERS(UiHelpPopupListButton, onClickIndicationHelpPopUp)

void UiHelpPopupListButton::SetButtonIdAndTitle(int id, bool pullLabelFromLocalize) {
    helpPopId = id;
    std::string key = "user_help_title_" + std::to_string(id);
    text->text = pullLabelFromLocalize ? LocalizeHolder::INSTANCE->GetText(key) : key;
    auto pages = UserHelpHolder::INSTANCE->GetSortedGroup(id);
    if (pages.size()) picture->sprite = UiHelpPopupPage::PictureOf(*pages[0]);
}

void UiHelpPopupListButton::onClickIndicationHelpPopUp() { StoryPopups::CreateInitHelpPopup(helpPopId); }
