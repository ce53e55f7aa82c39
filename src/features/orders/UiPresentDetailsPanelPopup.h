#pragma once

#include "features/items/UiPresentDetailsPanel.h"

class Image;

// The present that was touched stands in the light, over all else, and its panel points at it.
class UiPresentDetailsPanelPopup : public Component {
public:
    Handle<Object> panelTargetParent, caret;
    Handle<Image> present;  // stands in for the touched one
    Handle<UiPresentDetailsPanel> panel;

    void Init(Handle<Image> touched, const UiPresentDetailsPanel::InitData& data);
    void Close();

    void OnDisabled() override;

private:
    Handle<Image> target;
};
