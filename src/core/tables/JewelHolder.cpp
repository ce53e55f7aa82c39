#include "core/tables/JewelHolder.h"

#include "engine/base/Fields.h"

FIELDS(Jewel, id, product_id, jewel, ex_jewel)
FIELDS(JewelHolder, rows)

void JewelHolder::AfterLoadProcess() {
    IndexById();
    products = IndexBy(&Jewel::product_id);
}
