/*
 * Loads how items are made and tells what a deco produces and what goes into an item. Loading
 * drops the rows without an item in play, then sorts, indexes by id and groups by deco; the
 * lookups rest on that index and those groups.
 */
#include "core/tables/ProductionItemHolder.h"

#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "engine/base/Fields.h"

FIELDS(ProductionItem, id, deco_id, unlock_lv, picnic, xp, time, item_ratio, order_xp, order_coin, coin_cost,
       material1_id, material1_num, material2_id, material2_num, material3_id, material3_num, material4_id,
       material4_num, prod_event_point)
FIELDS(ProductionItemHolder, rows)

List<Ref<ProductionItem>> ProductionItemHolder::FindEnableItem() const {
    List<Ref<ProductionItem>> items;
    // Loading checks only the item, so whether the deco is in play is looked up here, at each
    // call.
    for (const Ref<ProductionItem>& item : rows)
        if (DecoHolder::INSTANCE->FindById(item->deco_id)) items.add(item);
    return items;
}

List<Ref<ProductionItem>> ProductionItemHolder::FindInOrderOfLevels(int decoId) const {
    List<Ref<ProductionItem>> products;
    // Sorting works on a list of its own, so the group in `producers` keeps its order.
    for (const Ref<ProductionItem>& item : FindByDecoId(decoId)) products.add(item);
    products.sort([](const Ref<ProductionItem>& a, const Ref<ProductionItem>& b) {
        return a->unlock_lv < b->unlock_lv;
    });
    return products;
}

int ProductionItemHolder::UseMaterialCount(int id) const {
    Ref<ProductionItem> item = FindById(id);
    // Counts kinds, not pieces: each id other than 0 adds 1, so the ids 12, 7, 0 and 0 give 2. An
    // unknown item gives 0.
    return item ? !!item->material1_id + !!item->material2_id + !!item->material3_id + !!item->material4_id
                : 0;
}

Map<int, int> ProductionItemHolder::GetMaterials(int id) const {
    Map<int, int> materials;
    Ref<ProductionItem> item = FindById(id);
    if (!item) return materials;
    // Each slot is checked by itself, so an empty one in between doesn't hide those after it.
    // Without the check, an ingredient with id 0 would get into the map.
    if (item->material1_id) materials.set(item->material1_id, item->material1_num);
    if (item->material2_id) materials.set(item->material2_id, item->material2_num);
    if (item->material3_id) materials.set(item->material3_id, item->material3_num);
    if (item->material4_id) materials.set(item->material4_id, item->material4_num);
    return materials;
}

// The items come into force before this table does.
void ProductionItemHolder::AfterLoadProcess() {
    KeepRows([](const ProductionItem& item) { return bool(ItemHolder::INSTANCE->FindById(item.id)); });
    SortRows(&ProductionItem::id);
    IndexById();
    producers = GroupBy(&ProductionItem::deco_id);
}
