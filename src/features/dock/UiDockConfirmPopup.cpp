#include "features/dock/UiDockConfirmPopup.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/CheckedCost.h"
#include "ui/layout/UiOneOf.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDockConfirmPopup, Component)
FIELDS(UiDockConfirmPopup, txtBody, txtYesButton, txtCost, pictures)
HANDLERS(UiDockConfirmPopup, OnBtnYes)

void UiDockConfirmPopup::Init(const InitData& data) {
    OnBtnYesExt = data.yesCallback;
    pictures->Show(data.picture);
    txtBody->text = data.bodyText;
    txtYesButton->text = data.yesButtonText;
    txtCost->SetUp(data.cost, false);
    if (data.onCloseAction) object.get<UiPopupScript>()->onCloseEvent.add(data.onCloseAction);
}
void UiDockConfirmPopup::OnBtnYes() {
    std::exchange(OnBtnYesExt, {})();
    object.get<UiPopupScript>()->Close();
}
