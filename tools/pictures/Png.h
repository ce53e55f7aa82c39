#pragma once

#include <string>

#include "Bitmap.h"

// The bitmap as a PNG file. Transparent pixels take the colour of what they touch, so that nothing gets a
// dark rim when the picture is drawn smaller or between pixels.
std::string asPng(const Bitmap& bitmap);
