#pragma once

#include "engine/base/Rect.h"

class Drawing;

// The shape of a picture or an animation, without its lights, in its object's own coordinates.
Rect paintedPart(const Drawing& drawing);  // without clear margins
// Whether the picture is opaque at this point. Soft shadows count as clear.
bool isPaintedAt(const Drawing& drawing, Vec2 own);
