#include "features/orders/UiOrderItemIcon.h"

#include "engine/base/Fields.h"
#include "features/items/UiItemIcon.h"
#include "ui/motion/UiBouncer.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiOrderItemIcon, Component)
FIELDS(UiOrderItemIcon, imgIcon, txtCount, checkmark, bouncer)

void UiOrderItemIcon::SetItemId(int id) { imgIcon->SetItemId(id); }
void UiOrderItemIcon::SetAmounts(int have, int need) {
    checkmark->show(have >= need);
    txtCount->SetCountTotal(float(have), need);
}
void UiOrderItemIcon::DoBounce() { bouncer->StartBouncing(UiBouncer::BounceType::SINGLE); }
