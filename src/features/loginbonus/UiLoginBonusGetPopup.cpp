#include "features/loginbonus/UiLoginBonusGetPopup.h"

#include "core/records/LoginBonusData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiLoginBonusGetPopup, Component)
FIELDS(UiLoginBonusGetPopup, receivedLoginBonusSlot, nextLoginBonusSlot, itemNote, lineObject,
       nextBonusDisplay, thanksText)

void UiLoginBonusGetPopup::Init(const Ref<LoginBonusItem>& received, const Ref<LoginBonusItem>& next,
                                bool isLast, const std::string& name, const Action<>& closeEvent) {
    receivedLoginBonusSlot->Init(received, false, false);
    if (next) nextLoginBonusSlot->Init(next, false, false);
    itemNote->show(received->IsItemLoginBonus());
    nextBonusDisplay->show(bool(next));
    thanksText->object.show(isLast);
    thanksText->text = LocalizeHolder::INSTANCE->GetText("login_bonus_received_popup_thank_you", name);
    lineObject->show(next || isLast);
    object.get<UiPopupScript>()->onCloseEvent.add(closeEvent);
}
