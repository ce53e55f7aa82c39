#include "PackedBitmap.h"

#include <zlib.h>

#include <stdexcept>
#include <utility>

namespace {

uLongf sizeOf(int width, int height) { return uLongf(width) * uLongf(height) * 4; }

}  // namespace

PackedBitmap::PackedBitmap(const Bitmap& bitmap) : width_(bitmap.width()), height_(bitmap.height()) {
    const uLongf size = sizeOf(width_, height_);
    uLongf packed = compressBound(size);
    bytes_.resize(packed);
    const auto* pixels = reinterpret_cast<const Bytef*>(bitmap.row(0));
    if (compress2(reinterpret_cast<Bytef*>(bytes_.data()), &packed, pixels, size, Z_BEST_SPEED) != Z_OK)
        throw std::runtime_error("a picture can't be packed");
    bytes_.resize(packed);
    bytes_.shrink_to_fit();
}

PackedBitmap::PackedBitmap(int width, int height, std::string bytes)
    : width_(width), height_(height), bytes_(std::move(bytes)) {}

Bitmap PackedBitmap::unpack() const {
    Bitmap bitmap(width_, height_);
    const uLongf expected = sizeOf(width_, height_);
    uLongf size = expected;
    const auto* from = reinterpret_cast<const Bytef*>(bytes_.data());
    if (uncompress(reinterpret_cast<Bytef*>(bitmap.row(0)), &size, from, bytes_.size()) != Z_OK ||
        size != expected)
        throw std::runtime_error("a kept picture is damaged: remove the folder of kept paintings");
    cairo_surface_mark_dirty(bitmap.surface());
    return bitmap;
}
