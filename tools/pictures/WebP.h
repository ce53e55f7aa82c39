#pragma once

#include <string>

#include "Bitmap.h"

// The bitmap as a WebP file: a quarter of a PNG's size, read in half the time, with differences that nobody
// sees.
std::string asWebP(const Bitmap& bitmap);
