#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Toggle;
class UiButton;

// Chooses the order of the lanes, whether it is kept for later, and whether to show only players who need
// help with a ship. Nothing changes until OK is tapped.
class UiSocialUserSortPopup : public Component {
public:
    List<Handle<UiButton>> sortButtons;  // by their sort types, from 1
    Handle<Toggle> defaultSortToggle, dockOnlyHelpToggle;

    void Init(const Action<>& sortAction);  // `sortAction`: called after OK if something has changed
    void SetSortType(int sortType);
    void OnClickOK();

    void OnCreated() override;

private:
    Action<> onSorted;
    int sortType = 1;
};
