#pragma once

#include <optional>

#include "engine/scene/Component.h"

class BackListener;

// The back key does nothing while the player writes into the field on this object.
class UiInputText : public Component {
public:
    Handle<BackListener> backListener;  // none: that of the popup or page it is on

    void OnSelect(const std::string& text);
    void OnDeselect(const std::string& text);

    void OnCreated() override;

private:
    std::optional<bool> prevBackDisabledVal;
};
