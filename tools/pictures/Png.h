#pragma once

#include <string>

#include "Bitmap.h"

// The bitmap as a PNG file, for pages of the web.
std::string asPng(const Bitmap& bitmap);
