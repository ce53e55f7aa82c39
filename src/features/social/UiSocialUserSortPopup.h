#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Toggle;
class UiButton;

// The order of the lanes, whether it is kept for later, and whether only those are there who need help with a
// ship. Nothing changes before OK.
class UiSocialUserSortPopup : public Component {
public:
    List<Handle<UiButton>> sortButtons;  // by their sort types, from 1
    Handle<Toggle> defaultSortToggle, dockOnlyHelpToggle;

    void Init(const Action<>& sortAction);  // when something is different
    void SetSortType(int sortType);
    void OnClickOK();

    void OnCreated() override;

private:
    Action<> onSorted;
    int sortType = 1;
};
