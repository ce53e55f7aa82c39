#include "ui/controls/UiInputText.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"

COMPONENT(UiInputText, Component)
FIELDS(UiInputText, backListener)
HANDLERS(UiInputText, OnSelect, OnDeselect)

void UiInputText::OnCreated() {
    if (!backListener) backListener = object.above<BackListener>();
}

void UiInputText::OnSelect(const std::string&) {
    if (prevBackDisabledVal || !backListener) return;
    prevBackDisabledVal = backListener->isDisabled();
    backListener->SetBackDisabled(true);
}

void UiInputText::OnDeselect(const std::string&) {
    if (prevBackDisabledVal && backListener) backListener->SetBackDisabled(*prevBackDisabledVal);
    prevBackDisabledVal.reset();
}
