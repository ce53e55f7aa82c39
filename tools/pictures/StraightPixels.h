#pragma once

#include <cstdint>
#include <vector>

#include "Bitmap.h"

// The bitmap's colours apart from alpha, in the order of picture files: red, green, blue, alpha. Transparent
// pixels take the colour of what they touch, so that nothing gets a dark rim when the picture is drawn
// smaller or between pixels.
std::vector<uint32_t> straightPixels(const Bitmap& bitmap);
