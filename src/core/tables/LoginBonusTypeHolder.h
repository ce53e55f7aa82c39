#pragma once

#include "core/tables/BaseHolder.h"

// How the popup of a login bonus looks.
struct LoginBonusType {
    int id = 0;
    int skin_id = 0;
    int bg_img_offset_y = 0;
    int top_img_offset_y = 0;
};

class LoginBonusTypeHolder : public BaseHolder<LoginBonusTypeHolder, LoginBonusType> {};
