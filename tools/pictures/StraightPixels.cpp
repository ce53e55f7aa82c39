#include "StraightPixels.h"

#include <algorithm>
#include <utility>

namespace {

std::vector<uint32_t> straight(const Bitmap& bitmap) {
    const int width = bitmap.width(), height = bitmap.height();
    std::vector<uint32_t> pixels(size_t(width) * height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const uint32_t pixel = bitmap.row(y)[x], alpha = pixel >> 24;
            if (alpha == 0) continue;
            uint32_t colour = alpha << 24;
            for (int i = 0; i < 3; ++i)
                colour |= std::min(255u, ((pixel >> (16 - 8 * i) & 255) * 255 + alpha / 2) / alpha) << 8 * i;
            pixels[size_t(y) * width + x] = colour;
        }
    return pixels;
}

void bleed(std::vector<uint32_t>& pixels, int width, int height) {
    for (int round = 0; round < 2; ++round) {
        const std::vector<uint32_t> before = pixels;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                if (before[size_t(y) * width + x] != 0) continue;
                const std::pair<int, int> around[] = {{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}};
                for (const auto& [nearX, nearY] : around) {
                    if (nearX < 0 || nearY < 0 || nearX >= width || nearY >= height) continue;
                    const uint32_t colour = before[size_t(nearY) * width + nearX] & 0xffffff;
                    if (colour != 0) pixels[size_t(y) * width + x] = colour;
                }
            }
    }
}

}  // namespace

std::vector<uint32_t> straightPixels(const Bitmap& bitmap) {
    std::vector<uint32_t> pixels = straight(bitmap);
    bleed(pixels, bitmap.width(), bitmap.height());
    return pixels;
}
