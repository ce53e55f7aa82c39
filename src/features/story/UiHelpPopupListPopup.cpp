#include "features/story/UiHelpPopupListPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/EventScriptHolder.h"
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
    constexpr int FARM_WORK = 1, ORDERS = 2;
    List<int> seen{FARM_WORK, ORDERS};
    for (int id : UserDataManager::CreateListOfSeenPopupIds(EventScript::ACTION_HELP)) seen.add(id);
    auto popup = PopupManager::Instance()->CreatePopup<UiHelpPopupListPopup>(true);
    popup->Init(seen, true);
    return popup;
}
