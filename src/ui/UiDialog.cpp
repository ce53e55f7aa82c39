#include "ui/UiDialog.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/UiPopupScript.h"

COMPONENT(UiDialog, Component)
FIELDS(UiDialog, m_bodyRect)

void UiDialog::OnCreated() { mBasePopup = object.get<UiPopupScript>(); }

void UiDialog::SetTitle(const std::string& text) { mBasePopup->SetTitle(text); }
void UiDialog::SetTitleFromKey(const std::string& key) { SetTitle(LocalizeHolder::INSTANCE->GetText(key)); }
void UiDialog::SetBodyText(const std::string& text) { mBasePopup->SetBodyText(text); }

void UiDialog::SetContent(Handle<Object> content) {
    content->setParent(m_bodyRect);
    content->scale = {1, 1};
    content->position = {};
    auto text = mBasePopup->bodyTextArea;
    if (text && text->text.empty()) text->object.hide();  // it would leave a gap
}

void UiDialog::SetBackDisabled(bool disabled) { object.get<BackListener>()->SetBackDisabled(disabled); }
void UiDialog::SetLabel(Handle<Text> label, const std::string& text) { label->text = text; }
