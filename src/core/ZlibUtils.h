#pragma once

#include <string>

// Packs and unpacks zlib streams. Bytes travel in std::string.
struct ZlibUtils {
    static std::string Deflate(const std::string& bytes);
    static std::string Inflate(const std::string& stream);  // Error when it is broken or cut off
};
