#include "engine/base/Vec2.h"

#include <cmath>

float Vec2::length() const { return std::hypot(x, y); }
