#include "features/loginbonus/UiRandomLoginBonusAllCompletePopup.h"

#include "core/records/LoginBonusData.h"
#include "engine/base/Fields.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "features/loginbonus/RandomLoginBonusManager.h"
#include "net/wire/LoginBonusApi.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiRandomLoginBonusAllCompletePopup, Component)
FIELDS(UiRandomLoginBonusAllCompletePopup, mainBonusSlot, addBonusSlot)

using Manager = RandomLoginBonusManager;

void UiRandomLoginBonusAllCompletePopup::Init(const Ref<RandomLoginBonusReceiveRes>& basic,
                                              const Ref<RandomLoginBonusAddRes>& add) {
    const RandomLoginBonus& prize = *basic->GetReceivedRandomLoginBonus();
    mainBonusSlot->Init(Manager::CreateMainRandomBonusData(0, prize), false, false, true);
    addBonusSlot->Init(Manager::CreateAddRandomBonusData(0, prize), false, false, true);
    object.get<UiPopupScript>()->onCloseEvent.add(
        {this, [basic, add] { Manager::ShowRandomLoginBonusGetEffect(basic, add); }});
}
