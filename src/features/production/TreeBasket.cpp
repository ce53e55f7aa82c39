#include "features/production/TreeBasket.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(TreeBasket, FarmRowItem)
FIELDS(TreeBasket, countDownTimeText)

void TreeBasket::SetUp(const PlacedDeco& tree, int treeLook) {
    look = treeLook;
    fruit = ProductionItemHolder::INSTANCE->FindByDecoId(look)[0];
    object.name = "Basket" + std::to_string(fruit->id);
    itemIcon->SetItemId(fruit->id);
    ripeAt = UserDataManager::CalculationTreeItemCompleteTime(tree, fruit->id);
    itemIcon->harvestTime = ripeAt;
    ShowRipe(IsUsable());
}
bool TreeBasket::IsUsable() const { return CommonUtil::DeviceTime() >= ripeAt; }

void TreeBasket::OnUpdate() {
    if (!isWaiting) return;
    countDownTimeText->SetTimeAmount(float(ripeAt - CommonUtil::DeviceTime()) / 1000);
    if (IsUsable()) ShowRipe(true);
}
void TreeBasket::ShowRipe(bool isRipe) {
    constexpr Color GRAY{0.85f, 0.82f, 0.75f, 0.69f};
    isWaiting = !isRipe;
    countDownTimeText->object.show(isWaiting);
    Color cover = isWaiting ? GRAY : Color{0, 0, 0, 0};
    for (const Handle<Drawing>& each : around) each->cover = cover;
    itemIcon->iconImage->cover = cover;
}
