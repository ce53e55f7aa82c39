#pragma once

#include "core/tables/BaseHolder.h"

enum class ItemType {
    NONE,
    PRODUCTION_ITEM,
    EXPANSION_ITEM,
    BOOST_ITEM,
    DOCK_SUPPORT_ITEM,
    SECRET_FIELD_SEED_ITEM,
    FUNCTION_UPGRADE_ITEM,
    FARM_BACKGROUND = 9
};

// Something that the player holds in numbers. Produced goods have a row of the same id in the production
// table, too, and share the warehouse; all others have a limit each.
struct Item {
    int id = 0;
    bool enabled = false;
    ItemType type = ItemType::NONE;
    int sort = 0;
    int jewel = 0;           // price of one
    int special_coupon = 0;  // coupons for selling one; see ItemSale
    int special_xp = 0;      // experience instead, when there is no room for the coupons

    bool IsSeedItem() const { return type == ItemType::SECRET_FIELD_SEED_ITEM; }
};

class ItemHolder : public BaseHolder<ItemHolder, Item> {
public:
    bool IsItem(int id) const;                      // produced goods; false for an unknown id
    bool IsSpecialItem(int id) const;               // any other item; false for an unknown id
    bool IsSpecialItemOutsideCoupon(int id) const;  // can be sold for coupons; see ItemSale
    List<Ref<Item>> FindByItemType(ItemType itemType) const { return types.Get(itemType); }

private:
    void AfterLoadProcess() override;
    RowGroups<Item, ItemType> types;
};
