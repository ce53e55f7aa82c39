#include "features/garden/SeedItemIcon.h"

#include "core/CountDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/garden/SecretFieldManager.h"
#include "features/items/UiItemIcon.h"

COMPONENT(SeedItemIcon, FarmRowItem)
FIELDS(SeedItemIcon, countText)

void SeedItemIcon::SetUp(int itemId) {
    object.name = "Seed" + std::to_string(itemId);
    itemIcon->SetItemId(itemId);
    RefreshCount();
}
int SeedItemIcon::ItemId() const { return itemIcon->GetItemId(); }
void SeedItemIcon::RefreshCount() {
    countText->text = SecretFieldManager::IsNoCostSeed(ItemId())
                          ? "∞"
                          : std::to_string(CountDirectory::GetUIItemCount(ItemId()));
}
