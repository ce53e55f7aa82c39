#pragma once

#include "core/tables/BaseHolder.h"

// How an item is made: where, how long and from what. The id is the item's; goods whose item is out of play
// are left out.
struct ProductionItem {
    int id = 0;
    int deco_id = 0;
    int unlock_lv = 0;
    bool picnic = false;  // characters may wish for it at picnics
    int xp = 0;
    int time = 0;        // seconds
    int item_ratio = 0;  // nothing reads it
    int order_xp = 0;    // for each one that a customer gets
    int order_coin = 0;
    int coin_cost = 0;     // to plant a crop
    int material1_id = 0;  // 0: no such ingredient
    int material1_num = 0;
    int material2_id = 0;
    int material2_num = 0;
    int material3_id = 0;
    int material3_num = 0;
    int material4_id = 0;
    int material4_num = 0;
    int prod_event_point = 0;
};

class ProductionItemHolder : public BaseHolder<ProductionItemHolder, ProductionItem> {
public:
    List<Ref<ProductionItem>> FindByDecoId(int decoId) const { return producers.Get(decoId); }
    List<Ref<ProductionItem>> FindInOrderOfLevels(int decoId) const;
    List<Ref<ProductionItem>> FindEnableItem() const;  // whose producer is in play
    int UseMaterialCount(int id) const;
    Map<int, int> GetMaterials(int id) const;  // item to count

private:
    void AfterLoadProcess() override;
    RowGroups<ProductionItem> producers;
};
