#include "Png.h"

#include <png.h>

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace {

// Colours apart from alpha again, in the order that PNG wants: red, green, blue, alpha.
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

void append(png_structp png, png_bytep data, png_size_t length) {
    static_cast<std::string*>(png_get_io_ptr(png))->append(reinterpret_cast<const char*>(data), length);
}

}  // namespace

std::string asPng(const Bitmap& bitmap) {
    const int width = bitmap.width(), height = bitmap.height();
    std::vector<uint32_t> pixels = straight(bitmap);
    bleed(pixels, width, height);

    std::string file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        throw std::runtime_error("a page can't be written as PNG");
    }
    png_set_write_fn(png, &file, &append, nullptr);
    png_set_IHDR(png, info, width, height, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 5);
    png_write_info(png, info);
    for (int y = 0; y < height; ++y)
        png_write_row(png, reinterpret_cast<png_const_bytep>(&pixels[size_t(y) * width]));
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return file;
}
