/*
 * Loads what the point shop gives, dropping disabled rows before it sorts by `order` and indexes
 * by id.
 */
#include "core/tables/PointTradeShopHolder.h"

#include "engine/base/Fields.h"

FIELDS(PointTradeShop, id, point, present_type, present_id_in_type, count, enabled, order, special_frame)
FIELDS(PointTradeShopHolder, rows)

void PointTradeShopHolder::AfterLoadProcess() {
    KeepRows([](const PointTradeShop& row) { return row.enabled; });
    SortRows(&PointTradeShop::order);
    IndexById();
}
