#include "ui/popups/PopupManager.h"
#include "ui/popups/ReceivedOkPopupContent.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"

Handle<UiOkPopup> PopupManager::CreateOkPopup(const Action<>& okCallBack) {
    auto popup = CreatePopup<UiOkPopup>(true);
    popup->SetUp(okCallBack);
    return popup;
}

Handle<UiYesNoPopup> PopupManager::CreateYesNoPopup(const Action<>& yesCallBack, const Action<>& noCallBack) {
    auto popup = CreatePopup<UiYesNoPopup>(true);
    popup->SetUp(yesCallBack, noCallBack);
    return popup;
}

Handle<UiYesNoPopup> PopupManager::CreateYesNoPopup(const std::string& title, const std::string& body,
                                                    const Action<>& yesCallBack, const Action<>& noCallBack) {
    auto popup = CreateYesNoPopup(yesCallBack, noCallBack);
    popup->SetTitle(title);
    popup->SetBodyText(body);
    return popup;
}

Handle<ReceivedOkPopupContent> PopupManager::CreateReceivedOkPopupContent() {
    return instantiate(findTemplate("ReceivedOkPopupContent")->get<ReceivedOkPopupContent>());
}
