#pragma once

#include <string>

// Packs and unpacks zlib streams. Bytes travel in std::string.
struct ZlibUtils {
    static constexpr int QUICK = 1, BEST = 9;  // levels: the quickest packing, and the smallest result
    static std::string Deflate(const std::string& bytes, int level = BEST);
    // Error when the stream is broken, cut off, or holds more than `maxSize` bytes.
    static std::string Inflate(const std::string& stream, std::size_t maxSize = 64 << 20);
};
