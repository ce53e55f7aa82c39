#pragma once

#include <string>

#include "engine/base/Ref.h"

// The address of a web page in each language.
struct LinkLocalized {
    std::string ja, en, zhTw;

    std::string GetURL() const;
};
// The address of a web page on each platform, in each language.
struct LinkOS {
    Ref<LinkLocalized> android, ios, win, mac, linux;

    Ref<LinkLocalized> GetOSLink() const;
    std::string GetURL() const;  // empty when the server sent none for this platform
};

struct LinksEntity {
    Ref<LinkOS> notice;
};
