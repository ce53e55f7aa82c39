#pragma once

#include "Bitmap.h"
#include "Recipe.h"

// Applies the layer's hue, saturation, light and tint to a bitmap.
void changeColours(Bitmap& bitmap, const Layer& layer);
