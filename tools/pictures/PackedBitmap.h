#pragma once

#include <string>

#include "Bitmap.h"

// A finished bitmap with compressed pixels, so that thousands fit into memory. Equal bitmaps have equal
// bytes.
class PackedBitmap {
public:
    PackedBitmap() = default;
    explicit PackedBitmap(const Bitmap& bitmap);
    PackedBitmap(int width, int height, std::string bytes);
    Bitmap unpack() const;

    int width() const { return width_; }
    int height() const { return height_; }
    const std::string& bytes() const { return bytes_; }

private:
    int width_ = 0, height_ = 0;
    std::string bytes_;
};
