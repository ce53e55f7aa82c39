#include "features/production/ProductionItemIcon.h"

#include "core/UserDataManager.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/items/UiItemIcon.h"

COMPONENT(ProductionItemIcon, Component)
FIELDS(ProductionItemIcon, itemIcon, card, lock, lockedCard)

void ProductionItemIcon::SetUp(const Ref<ProductionItem>& product) {
    item = product;
    openCard = card->sprite;
    itemIcon->SetItemId(item->id);
    itemIcon->SetTouchEnable(false);
    OnLevelChange();
}
bool ProductionItemIcon::IsUnlock() const { return UserDataManager::GetLevel() >= item->unlock_lv; }
void ProductionItemIcon::OnLevelChange() {
    constexpr Color PALE{1, 1, 1, 0.45f};
    itemIcon->SetColor(IsUnlock() ? Color{} : PALE);
    lock->show(!IsUnlock());
    card->sprite = IsUnlock() ? openCard : lockedCard;
}
