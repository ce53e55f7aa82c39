#include "features/production/SeedIcon.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(SeedIcon, FarmRowItem)
FIELDS(SeedIcon, packet, lock, price)

void SeedIcon::SetUp(const Ref<ProductionItem>& of) {
    seed = of;
    object.name = "Seed" + std::to_string(seed->id);
    itemIcon->SetItemId(seed->id);
    Refresh();
}
bool SeedIcon::IsUsable() const { return seed->unlock_lv <= UserDataManager::GetLevel(); }
void SeedIcon::Refresh() {
    constexpr Color PALE{1, 1, 1, 0.45f};
    bool isLocked = !IsUsable();
    packet->sprite = sprite(isLocked ? "seed_packet_locked" : "seed_packet");
    itemIcon->SetColor(isLocked ? PALE : Color{});
    lock->show(isLocked);
    if (isLocked)
        price->Init({.countText = LocalizeHolder::INSTANCE->GetText("common_level_short", seed->unlock_lv),
                     .hideIcon = true});
    else
        price->Init({.count = seed->coin_cost, .iconSprite = sprite("coin"), .hideIcon = !seed->coin_cost});
}
