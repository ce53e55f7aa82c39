#pragma once

#include "engine/base/Rect.h"

// In logical pixels: the screen, and the part of it that no notch or home bar covers.
Vec2 screenSize();
Rect safeArea();
