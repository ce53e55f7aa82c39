#include "features/items/TimeShortenButton.h"

#include "engine/base/Fields.h"
#include "features/items/TimeShortenDialog.h"
#include "features/items/TimeShortenText.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(TimeShortenButton, Component)
FIELDS(TimeShortenButton, txtTimeShorten)
HANDLERS(TimeShortenButton, OnBtnClick)

void TimeShortenButton::Init(const TimeShorten::InitData& data) {
    if (data.shortenData.unlockTime != initData.shortenData.unlockTime) ClosePopup();
    initData = data;
    txtTimeShorten->Init(data.shortenData);
}

void TimeShortenButton::OnBtnClick() {
    auto dialog = PopupManager::Instance()->CreatePopup(
        findTemplate("TimeShortenDialogPopup")->get<TimeShortenDialog>(), true);
    popup = dialog->object.get<UiPopupScript>();
    dialog->Init(initData, {this, &TimeShortenButton::ClosePopup});
}

void TimeShortenButton::ClosePopup() {
    if (popup) popup->Close();
    popup = nullptr;
}
