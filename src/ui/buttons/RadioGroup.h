#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class RadioButton;

// Buttons of which one is down: pressing another one lets it up.
class RadioGroup : public Component {
public:
    Event<Handle<RadioButton>> OnButtonAdded, OnButtonRemoved;
    List<Handle<RadioButton>> buttons() const { return all; }

    void Register(Handle<RadioButton> button);
    void UnRegister(Handle<RadioButton> button);
    // Lets all others up. Each raises onSetUp, even if it was up already.
    void NotifyDown(Handle<RadioButton> button);
    void SetAllUp();

private:
    List<Handle<RadioButton>> all;
};
