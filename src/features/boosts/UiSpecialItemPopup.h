#pragma once

#include "engine/scene/Component.h"

class UiSpecialItemPopupPanel;

// Lists all helper items, and shows which are at work.
class UiSpecialItemPopup : public Component {
public:
    Handle<Object> panelParentRect;
    Handle<UiSpecialItemPopupPanel> panelTemplate;
    void OnCreated() override;
};
