#include "features/production/ReserveIcon.h"

#include "engine/base/Fields.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(ReserveIcon, Component)
FIELDS(ReserveIcon, itemBg, locked, uiItemIcon, price)
HANDLERS(ReserveIcon, OnClickReserveIcon, OnButtonClick)

void ReserveIcon::OnClickReserveIcon() {
    if (!locked->shown()) onClick.raise();
}

void ReserveIcon::Show(int itemId) {
    locked->hide();
    itemBg->show(itemId);
    if (itemId) uiItemIcon->SetItemId(itemId);
}
void ReserveIcon::Lock(int jewels) {
    itemBg->hide();
    locked->show();
    price->SetCount(jewels);
}
