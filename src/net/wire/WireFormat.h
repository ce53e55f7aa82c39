#pragma once

#include <string>

#include "core/ZlibUtils.h"
#include "engine/base/List.h"

// How the bodies of requests and answers are packed: JSON, compressed, and encrypted once there is a key.
// An answer is packed like its request, and encrypted with the same key.
struct WireFormat {
    static std::string Pack(const std::string& json, const std::string& key, int level = ZlibUtils::BEST);
    // Throws Error when the body is damaged, was packed with another key, or unpacks to more than `maxSize`
    // bytes. An empty body gives an empty text.
    static std::string Unpack(const std::string& body, const std::string& key,
                              std::size_t maxSize = 64 << 20);

    static List<std::uint8_t> KeyList(const std::string& bytes);  // a key as a Session carries it
};
