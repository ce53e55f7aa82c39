#include "engine/system/WebPicture.h"

#include "engine/base/Log.h"

static constexpr float DOWNLOAD_SECONDS = 60;
static constexpr std::int64_t LARGEST_FILE = 4 << 20;

WebPicture::WebPicture(const std::string& address) : url(address), request("GET", address) {
    request.timeout = DOWNLOAD_SECONDS;
    request.longestAnswer = LARGEST_FILE;
}

Ref<Sprite> WebPicture::sprite() const {
    if (request.status() == 200) return decodeImage(request.answer());
    std::string why = request.status() ? std::to_string(request.status()) : request.error();
    logWarning("no picture came from " + url + ": " + why);
    return nullptr;
}
