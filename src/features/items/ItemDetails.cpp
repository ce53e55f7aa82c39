#include "features/items/ItemDetails.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(ItemDetails, IconDetails)
FIELDS(ItemDetails, itemIcon, clock, productionBaseText)

void ItemDetails::SetUp(const UiItemIcon& icon) {
    IconDetails::SetUp(icon);
    itemIcon->SetItemId(itemId);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    clock->show(bool(item));
    timeText->object.show(bool(item));
    if (!item) return;
    ShowTime(*item);
    productionBaseText->text = texts.GetText("farm_staus_create_production_name",
                                             texts.InSentence(texts.GetDecoName(item->deco_id)));
}
