#pragma once

#include <string>
#include <vector>

#include "PackedBitmap.h"

// A picture as it goes into an atlas: only what can be seen of it, and where that lies in the whole.
struct Painting {
    std::string name, page, bundle;
    double density = 1, width = 0, height = 0;  // logical, of the whole
    int left = 0, bottom = 0;                   // pixels of the whole that are not in the bitmap
    std::vector<double> borders;
    PackedBitmap bitmap;
};
