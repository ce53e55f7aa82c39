#include "core/tables/ItemHolder.h"

#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"

FIELDS(Item, id, enabled, type, sort, jewel, special_coupon, special_xp)
FIELDS(ItemHolder, rows)

// The default farm background has a row among the items, but nobody owns that item.
bool ItemHolder::IsItem(int id) const {
    Ref<Item> item = FindById(id);
    return item && item->type == ItemType::PRODUCTION_ITEM && id != setting("default_bg_imaginary_item_id");
}

bool ItemHolder::IsSpecialItem(int id) const {
    Ref<Item> item = FindById(id);
    return item && item->type > ItemType::PRODUCTION_ITEM;
}

bool ItemHolder::IsSpecialItemOutsideCoupon(int id) const {
    Ref<Item> item = FindById(id);
    return item && (item->type == ItemType::EXPANSION_ITEM || item->type == ItemType::BOOST_ITEM);
}

void ItemHolder::AfterLoadProcess() {
    KeepRows([](const Item& item) { return item.enabled; });
    SortRows(&Item::id);
    IndexById();
    types = GroupBy(&Item::type);
}
