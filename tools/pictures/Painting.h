#pragma once

#include <string>
#include <vector>

#include "PackedBitmap.h"

// A finished picture as it goes into the atlas: the visible part of it, and where that lies in the whole.
struct Painting {
    std::string name, page, bundle;
    double density = 1, width = 0, height = 0;  // of the whole picture; the sides in logical pixels
    int left = 0, bottom = 0;                   // pixels that were cut off there
    std::vector<double> borders;
    std::string ink;  // the colour for the edges of letters on the picture; empty: none
    PackedBitmap bitmap;
};
