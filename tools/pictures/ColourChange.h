#pragma once

#include "Bitmap.h"
#include "Recipe.h"

// Gives a bitmap the layer's other hue, saturation, light and tint.
void changeColours(Bitmap& bitmap, const Layer& layer);
