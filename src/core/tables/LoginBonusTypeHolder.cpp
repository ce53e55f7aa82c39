/*
 * Lists the fields under which the looks of login bonuses are read.
 */
#include "core/tables/LoginBonusTypeHolder.h"

#include "engine/base/Fields.h"

FIELDS(LoginBonusType, id, skin_id, bg_img_offset_y, top_img_offset_y)
FIELDS(LoginBonusTypeHolder, rows)
