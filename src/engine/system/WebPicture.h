#pragma once

#include "engine/draw/Sprite.h"
#include "engine/system/WebRequest.h"

// Downloads a picture that others host: only by http or https, and only up to a certain size.
//
//   WebPicture banner(address);
//   co_await banner.load();
//   if (Ref<Sprite> sprite = banner.sprite()) ...
class WebPicture {
public:
    explicit WebPicture(const std::string& address);
    Wait load() { return request.send(); }
    Ref<Sprite> sprite() const;  // none if it didn't come or is no picture; the log tells why

private:
    std::string url;
    WebRequest request;
};
