#include "features/loginbonus/UiLoginBonusGetPopup.h"

#include "core/ItemSale.h"
#include "core/LoginBonusPresent.h"
#include "core/records/LoginBonusData.h"
#include "core/records/PresentBoxItem.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiLoginBonusGetPopup, Component)
FIELDS(UiLoginBonusGetPopup, receivedLoginBonusSlot, nextLoginBonusSlot, itemNote, lineObject,
       nextBonusDisplay, thanksText)

// Says where to find the present, or what became of the part for which there was no room.
static std::string noteOn(const LoginBonusItemTransformData& instead) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (!instead.soldItemCount) return texts.GetText("login_bonus_received_popup_note");
    std::string words;
    for (const PresentBoxItem& each :
         {PresentBoxItem{instead.coin, 0, PresentType::COIN},
          PresentBoxItem{instead.couponCount, ItemSale::CouponId(), PresentType::ITEM},
          PresentBoxItem{instead.xp, 0, PresentType::XP}})
        if (each.presentAmount)
            words += (words.empty() ? "" : " + ") +
                     texts.GetPresentInWords(each.presentType, each.presentCode, each.presentAmount);
    return words.empty() ? texts.GetText("picnic_no_room", instead.soldItemCount)
                         : texts.GetText("login_bonus_became", words);
}

void UiLoginBonusGetPopup::Init(const Ref<LoginBonusItem>& received,
                                const LoginBonusItemTransformData& instead, const Ref<LoginBonusItem>& next,
                                bool isLast, const std::string& name, const Action<>& closeEvent) {
    receivedLoginBonusSlot->Init(received, false, false);
    if (next) nextLoginBonusSlot->Init(next, false, false);
    itemNote->object.show(received->IsItemLoginBonus());
    itemNote->text = noteOn(instead);
    nextBonusDisplay->show(bool(next));
    thanksText->object.show(isLast);
    thanksText->text = LocalizeHolder::INSTANCE->GetText("login_bonus_received_popup_thank_you", name);
    lineObject->show(next || isLast);
    object.get<UiPopupScript>()->onCloseEvent.add(closeEvent);
}
