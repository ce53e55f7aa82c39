#include "features/story/UiHelpPopupListPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/UserHelpHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/story/UiHelpPopupListButton.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiHelpPopupListPopup, Component)
FIELDS(UiHelpPopupListPopup, buttonTemplate, buttonsParent)

void UiHelpPopupListPopup::Init(const List<int>& helpPopupIds, bool pullButtonLabelFromLocalize) {
    List<int> shown;
    for (int id : helpPopupIds) {
        if (shown.has(id)) continue;
        shown.add(id);
        instantiate(buttonTemplate, buttonsParent)->SetButtonIdAndTitle(id, pullButtonLabelFromLocalize);
    }
}

Handle<UiHelpPopupListPopup> UiHelpPopupListPopup::ShowSeen() {
    const UserHelpHolder& helps = *UserHelpHolder::INSTANCE;
    List<int> seen = UserDataManager::CreateListOfSeenPopupIds(EventScript::ACTION_HELP), listed;
    for (int id : helps.GetListOfGroups())
        if (seen.has(id) || helps.GetSortedGroup(id)[0]->always_listed) listed.add(id);
    auto popup = PopupManager::Instance()->CreatePopup<UiHelpPopupListPopup>(true);
    popup->Init(listed, true);
    return popup;
}
