#pragma once

#include "engine/base/Color.h"

// A colour with a name, which screens share: that of prices one can't pay, for example.
struct ColorVar {
    Color value;
};
