#pragma once

#include "engine/scene/Component.h"

class UiHelpPopupListButton;

// All that was explained already, to read it again.
class UiHelpPopupListPopup : public Component {
public:
    Handle<UiHelpPopupListButton> buttonTemplate;
    Handle<Object> buttonsParent;

    void Init(const List<int>& helpPopupIds, bool pullButtonLabelFromLocalize);  // each group once
    // What is always listed, and what the player's stories have explained.
    static Handle<UiHelpPopupListPopup> ShowSeen();
};
