#pragma once

#include "engine/scene/Component.h"

class UiHelpPopupListButton;

// The list of helps, to read them at any time.
class UiHelpPopupListPopup : public Component {
public:
    Handle<UiHelpPopupListButton> buttonTemplate;
    Handle<Object> buttonsParent;

    void Init(const List<int>& helpPopupIds, bool pullButtonLabelFromLocalize);  // each group once
    // Opens the list with the helps that everybody sees, and those from stories that the player has seen.
    static Handle<UiHelpPopupListPopup> ShowSeen();
};
