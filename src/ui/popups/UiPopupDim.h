#pragma once

#include "engine/scene/Component.h"

// The dusk behind a popup. However many are open, the farm gets only so dark as behind one: the topmost has
// it, and hands it over softly as popups come and go.
class UiPopupDim : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    static void ShareDusk();
    float PopupAlpha() const;
    float strength = 0;
};
