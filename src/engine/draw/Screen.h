#pragma once

#include "engine/base/Rect.h"

Vec2 screenSize();
Rect safeArea();
