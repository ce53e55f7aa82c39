#pragma once

#include "engine/scene/Component.h"

// Darkens what lies behind a popup. However many popups are open, the farm gets only as dark as behind one:
// they share the darkness among them, also while they fade in and out.
class UiPopupDim : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    static void ShareDarkness();
    float PopupAlpha() const;
    float strength = 0;
};
