#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// What the back key does while this popup or screen is the topmost one. With `disable`, the key does nothing.
class BackListener : public Component {
public:
    Event<> OnBackButtonEvent;
    bool disable = false;
    bool coversAll = false;  // gets the key before all others, even while the BlockLayer is shown
    bool isPage = false;     // ignores a press right after something over it has closed

    void OnBackButton();
    void SetBackDisabled(bool value) { disable = value; }
    bool isDisabled() const { return disable; }
    void AddListener(const Action<>& action) { OnBackButtonEvent.add(action); }
    void RemoveListener(const AnyHandle& owner) { OnBackButtonEvent.remove(owner); }
    void RemoveAllListeners() { OnBackButtonEvent.clear(); }
    int GetNumListeners() const;  // counts only those that the template has set

    void OnEnabled() override;
    void OnDisabled() override;
};
