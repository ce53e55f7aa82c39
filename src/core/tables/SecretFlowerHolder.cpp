#include "core/tables/SecretFlowerHolder.h"

#include "engine/base/Fields.h"

FIELDS(SecretFlower, id, grade, seed_item_id, is_final_form, deco_id, list_target)
FIELDS(SecretFlowerHolder, rows)

void SecretFlowerHolder::AfterLoadProcess() {
    IndexById();
    seeds = IndexBy(&SecretFlower::seed_item_id);
}
