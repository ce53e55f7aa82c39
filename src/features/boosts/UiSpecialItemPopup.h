#pragma once

#include "engine/scene/Component.h"

class UiSpecialItemPopupPanel;

// All helpers, with those that are at work.
class UiSpecialItemPopup : public Component {
public:
    Handle<Object> panelParentRect;
    Handle<UiSpecialItemPopupPanel> panelTemplate;
    void OnCreated() override;
};
