#include "ui/popups/UiYesNoPopup.h"

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiYesNoPopup, UiDialog)
FIELDS(UiYesNoPopup, yesButtonText, noButtonText, yesButton, noButton)
HANDLERS(UiYesNoPopup, OnClickOK, Close)

void UiYesNoPopup::SetUp(const Action<>& yes, const Action<>& no) {
    yesCallback = yes;
    noCallback = no;
}

void UiYesNoPopup::SetButtonText(const std::string& yes, const std::string& no) {
    SetYesButtonText(yes);
    SetNoButtonText(no);
}
void UiYesNoPopup::SetButtonTextFromKey(const std::string& yesKey, const std::string& noKey) {
    SetYesButtonTextFromKey(yesKey);
    SetNoButtonTextFromKey(noKey);
}
void UiYesNoPopup::SetYesButtonTextFromKey(const std::string& key) {
    SetYesButtonText(LocalizeHolder::INSTANCE->GetText(key));
}
void UiYesNoPopup::SetNoButtonTextFromKey(const std::string& key) {
    SetNoButtonText(LocalizeHolder::INSTANCE->GetText(key));
}

void UiYesNoPopup::OverrideOnBackCloseByThisYesNoPopup() {
    auto back = object.get<BackListener>();
    back->RemoveAllListeners();
    back->AddListener({this, &UiYesNoPopup::Close});
}

void UiYesNoPopup::OnClickOK() { Answer(yesCallback); }
void UiYesNoPopup::Close() { Answer(noCallback); }

void UiYesNoPopup::Answer(const Action<>& callback) {
    if (callback) basePopup->onCloseEvent.add(callback);
    basePopup->Close();
}
