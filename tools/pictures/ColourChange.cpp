#include "ColourChange.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {

using Matrix = std::array<double, 9>;

// A matrix that turns colours about the grey axis and keeps how bright they look: that of SVG's hueRotate,
// with the saturation as a factor.
Matrix hueAndSaturation(double degrees, double saturation) {
    const double c = std::cos(degrees * std::numbers::pi / 180) * saturation;
    const double s = std::sin(degrees * std::numbers::pi / 180) * saturation;
    constexpr double r = 0.213, g = 0.715, b = 0.072;
    return {r + c * (1 - r) - s * r, g - c * g - s * g,           b - c * b + s * (1 - b),
            r - c * r + s * 0.143,   g + c * (1 - g) + s * 0.140, b - c * b - s * 0.283,
            r - c * r - s * (1 - r), g - c * g + s * g,           b + c * (1 - b) + s * b};
}

}  // namespace

void changeColours(Bitmap& bitmap, const Layer& layer) {
    if (layer.hue == 0 && layer.saturation == 1 && layer.light == 1 && layer.tint.empty()) return;
    const Matrix m = hueAndSaturation(layer.hue, layer.saturation);
    std::array<double, 3> factor{layer.light, layer.light, layer.light};
    if (!layer.tint.empty()) {
        const auto tint = std::stoul(layer.tint.substr(1), nullptr, 16);
        for (int i = 0; i < 3; ++i) factor[i] *= (tint >> (16 - 8 * i) & 255) / 255.0;
    }
    for (int y = 0; y < bitmap.height(); ++y)
        for (int x = 0; x < bitmap.width(); ++x) {
            uint32_t& pixel = bitmap.row(y)[x];
            const double alpha = pixel >> 24, red = pixel >> 16 & 255, green = pixel >> 8 & 255,
                         blue = pixel & 255;
            uint32_t changed = pixel & 0xff000000;
            for (int i = 0; i < 3; ++i) {
                const double value =
                    (m[3 * i] * red + m[3 * i + 1] * green + m[3 * i + 2] * blue) * factor[i];
                changed |= static_cast<uint32_t>(std::clamp(value, 0.0, alpha)) << (16 - 8 * i);
            }
            pixel = changed;
        }
    cairo_surface_mark_dirty(bitmap.surface());
}
