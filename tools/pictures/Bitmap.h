#pragma once

#include <cairo.h>

#include <cstddef>
#include <cstdint>
#include <memory>

// A rectangle of pixels, each 0xAARRGGBB with premultiplied alpha. Copies share their pixels.
class Bitmap {
public:
    struct Area {
        int x = 0, y = 0, width = 0, height = 0;
    };

    Bitmap() = default;
    Bitmap(int width, int height);  // all transparent

    explicit operator bool() const { return surface_ != nullptr; }
    int width() const { return width_; }
    int height() const { return height_; }
    uint32_t* row(int y) { return pixels_ + ptrdiff_t{y} * width_; }
    const uint32_t* row(int y) const { return pixels_ + ptrdiff_t{y} * width_; }
    cairo_surface_t* surface() const { return surface_.get(); }

    Area visible() const;  // the smallest area around all visible pixels; empty: none
    Bitmap part(Area area) const;

private:
    std::shared_ptr<cairo_surface_t> surface_;
    uint32_t* pixels_ = nullptr;  // of the surface, one row after the other without gaps
    int width_ = 0, height_ = 0;
};
