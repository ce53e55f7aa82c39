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
    void NotifyDown(Handle<RadioButton> button);  // all others go up
    void SetAllUp();

private:
    List<Handle<RadioButton>> all;
};
