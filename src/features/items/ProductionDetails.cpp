#include "features/items/ProductionDetails.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/items/EventPoints.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiProductionMaterialInfo.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(ProductionDetails, IconDetails)
FIELDS(ProductionDetails, clock, materials, lockText, materialTemplate, eventGroup, eventPointText,
       bonusColor, lockedHeight, heightWithEvent)

void ProductionDetails::SetUp(const UiItemIcon& icon) {
    IconDetails::SetUp(icon);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    if (!item) return ShowLock("未対応");  // "not supported": nothing on the farm makes the item
    if (UserDataManager::GetLevel() < item->unlock_lv)
        return ShowLock(texts.GetText("farm_staus_create_relase_lv", item->unlock_lv));
    ShowTime(*item);
    Map<int, int> needed = ProductionItemHolder::INSTANCE->GetMaterials(itemId);
    for (auto [id, count] : needed) instantiate(materialTemplate, materials)->SetUp(id, count);
    if (!needed.size()) instantiate(materialTemplate, materials)->SetUpCoins(item->coin_cost);
    ShowEventPoints(*item);
}

void ProductionDetails::ShowEventPoints(const ProductionItem& item) {
    EventPoints::Points points = service<EventPoints>().ForMaking(item);
    if (!points.count) return;
    eventGroup->show();
    eventPointText->text = formatAmount(points.count);
    if (points.isRaised) eventPointText->color = bonusColor;
    object.size.y = heightWithEvent;
}

void ProductionDetails::ShowLock(const std::string& why) {
    for (const Handle<Object>& each :
         {clock, materials, Handle<Object>(countText->object), Handle<Object>(timeText->object)})
        each->hide();
    lockText->text = why;
    lockText->object.show();
    object.size.y = lockedHeight;
}
