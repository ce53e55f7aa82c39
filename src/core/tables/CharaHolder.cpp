/*
 * Lists the fields of the character rows for loading by description; the lookup by id comes from
 * the base class.
 */
#include "core/tables/CharaHolder.h"

#include "engine/base/Fields.h"

FIELDS(Chara, id, walk_speed, rest_sec, rest_probability, rest_interval_sec, wait_min_time, wait_max_time,
       emotionIdle_time, is_main_character, create_grid_pos, character_offset_y, collider_offset,
       collider_size, appearance_condition_deco_id, appearance_condition_deco_count)
FIELDS(CharaHolder, rows)
