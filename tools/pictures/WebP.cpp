#include "WebP.h"

#include <webp/encode.h>

#include <memory>
#include <stdexcept>

#include "StraightPixels.h"

std::string asWebP(const Bitmap& bitmap) {
    constexpr float quality = 93;
    WebPConfig config;
    WebPPicture picture;
    if (!WebPConfigPreset(&config, WEBP_PRESET_DRAWING, quality) || !WebPPictureInit(&picture))
        throw std::runtime_error("the WebP library is another one than the tool was built with");
    config.use_sharp_yuv = 1;  // or thin lines of strong colours fade
    WebPMemoryWriter file;
    WebPMemoryWriterInit(&file);
    const std::unique_ptr<WebPMemoryWriter, void (*)(WebPMemoryWriter*)> fileOwner(&file,
                                                                                   &WebPMemoryWriterClear);
    const std::unique_ptr<WebPPicture, void (*)(WebPPicture*)> pictureOwner(&picture, &WebPPictureFree);
    picture.width = bitmap.width();
    picture.height = bitmap.height();
    picture.writer = WebPMemoryWrite;
    picture.custom_ptr = &file;
    picture.use_argb = 1;
    const std::vector<uint32_t> pixels = straightPixels(bitmap);
    if (!WebPPictureImportRGBA(&picture, reinterpret_cast<const uint8_t*>(pixels.data()),
                               4 * bitmap.width()) ||
        !WebPEncode(&config, &picture))
        throw std::runtime_error("a page can't be written as WebP: error " +
                                 std::to_string(picture.error_code));
    return {reinterpret_cast<const char*>(file.mem), file.size};
}
