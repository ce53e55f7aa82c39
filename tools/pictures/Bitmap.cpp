#include "Bitmap.h"

#include <algorithm>
#include <stdexcept>

Bitmap::Bitmap(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), &cairo_surface_destroy),
      width_(width),
      height_(height) {
    if (cairo_surface_status(surface_.get()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("no picture can be " + std::to_string(width) + " by " +
                                 std::to_string(height));
    pixels_ = reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface_.get()));
}

Bitmap::Area Bitmap::visible() const {
    // Fainter than this is dust from scaling and shadows, not a picture.
    constexpr uint32_t faint = 2;
    int left = width(), right = -1, top = height(), bottom = -1;
    for (int y = 0; y < height(); ++y)
        for (int x = 0; x < width(); ++x)
            if (row(y)[x] >> 24 > faint) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = std::max(bottom, y);
            }
    if (right < 0) return {};
    return {left, top, right - left + 1, bottom - top + 1};
}

Bitmap Bitmap::part(Area area) const {
    Bitmap cut(area.width, area.height);
    for (int y = 0; y < area.height; ++y) std::copy_n(row(area.y + y) + area.x, area.width, cut.row(y));
    cairo_surface_mark_dirty(cut.surface());
    return cut;
}
