#include "ui/popups/UiDialog.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Text.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDialog, Component)
FIELDS(UiDialog, bodyRect, window)

void UiDialog::OnCreated() { basePopup = object.get<UiPopupScript>(); }

void UiDialog::OnStarted() {
    if (basePopup->titleTextArea->text.empty())
        window->top = window->bottom;  // without a title there is no ribbon that needs room
}

void UiDialog::SetTitle(const std::string& text) { basePopup->SetTitle(text); }
void UiDialog::SetTitleFromKey(const std::string& key) { SetTitle(LocalizeHolder::INSTANCE->GetText(key)); }
void UiDialog::SetBodyText(const std::string& text) { basePopup->SetBodyText(text); }

void UiDialog::SetContent(Handle<Object> content) {
    content->setParent(bodyRect);
    content->scale = {1, 1};
    content->position = {};
    auto text = basePopup->bodyTextArea;
    if (text && text->text.empty()) text->object.hide();  // it would leave a gap
}

void UiDialog::SetBackDisabled(bool disabled) { object.get<BackListener>()->SetBackDisabled(disabled); }
void UiDialog::SetLabel(Handle<Text> label, const std::string& text) { label->text = text; }
