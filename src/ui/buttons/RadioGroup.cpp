#include "ui/buttons/RadioGroup.h"

#include "engine/base/Fields.h"
#include "ui/buttons/RadioButton.h"

COMPONENT(RadioGroup, Component)

void RadioGroup::Register(Handle<RadioButton> button) {
    if (all.has(button)) return;
    all.add(button);
    OnButtonAdded.raise(button);
}

void RadioGroup::UnRegister(Handle<RadioButton> button) {
    if (!all.has(button)) return;
    all.remove(button);
    OnButtonRemoved.raise(button);
}

void RadioGroup::NotifyDown(Handle<RadioButton> button) {
    for (auto& each : all)
        if (each && each != button) each->SetIsDown(false);
}

void RadioGroup::SetAllUp() { NotifyDown(nullptr); }
