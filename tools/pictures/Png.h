#pragma once

#include <string>

#include "Bitmap.h"

// The bitmap as a PNG file, for web pages and contact sheets.
std::string asPng(const Bitmap& bitmap);
