#pragma once

#include "features/items/UiPresentDetailsPanel.h"

class Image;

// Shows a touched present over everything else, with the panel that describes it pointing at it.
class UiPresentDetailsPanelPopup : public Component {
public:
    Handle<Object> panelTargetParent, caret;  // where the present is shown; the tip of the panel
    Handle<Image> present;                    // stands in for the touched one
    Handle<UiPresentDetailsPanel> panel;

    void Init(Handle<Image> touched, const UiPresentDetailsPanel::InitData& data);
    void Close();

    void OnDisabled() override;

private:
    Handle<Image> target;
};
