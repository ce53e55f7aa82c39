#pragma once

#include <cstdint>
#include <vector>

#include "Bitmap.h"

// The bitmap's pixels without premultiplied alpha, in the order of picture files: red, green, blue, alpha.
// Transparent pixels close to visible ones take their colour, so that no dark rim appears when the picture is
// drawn smaller or between pixels.
std::vector<uint32_t> straightPixels(const Bitmap& bitmap);
