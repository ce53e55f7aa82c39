#pragma once

#include "core/tables/BaseHolder.h"

// How a character walks, rests and appears on the farm; times are in seconds. 1 to 4 are the main characters.
struct Chara {
    int id = 0;
    float walk_speed = 0;  // the farm moves it at half of this
    float rest_sec = 0;
    float rest_probability = 0;  // percent
    float rest_interval_sec = 0;
    float wait_min_time = 0;
    float wait_max_time = 0;
    float emotionIdle_time = 0;      // nothing reads it
    bool is_main_character = false;  // nothing reads it
    List<int> create_grid_pos;
    int character_offset_y = 0;
    List<float> collider_offset;           // nothing reads it
    List<float> collider_size;             // nothing reads it
    int appearance_condition_deco_id = 0;  // comes only while so many of this deco stand on the farm
    int appearance_condition_deco_count = 0;
};

class CharaHolder : public BaseHolder<CharaHolder, Chara> {};
