/*
 * Reads the store products of limited shops and indexes them by id and by product id.
 */
#include "core/tables/LimitedIapHolder.h"

#include "engine/base/Fields.h"

FIELDS(LimitedIap, id, type, product_id, jewel)
FIELDS(LimitedIapHolder, rows)

void LimitedIapHolder::AfterLoadProcess() {
    IndexById();
    products = IndexBy(&LimitedIap::product_id);
}
