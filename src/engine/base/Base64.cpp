#include "engine/base/Base64.h"

#include <algorithm>
#include <array>
#include <cstdint>

#include "engine/base/Error.h"

static constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string toBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        auto byte = [&](std::size_t k) {
            return i + k < bytes.size() ? unsigned(std::uint8_t(bytes[i + k])) : 0;
        };
        unsigned bits = byte(0) << 16 | byte(1) << 8 | byte(2);
        for (unsigned k = 0; k < 4; ++k)
            text += i + k > bytes.size() ? '=' : digits[bits >> (18 - 6 * k) & 63];
    }
    return text;
}

static constexpr std::array<std::int8_t, 256> values = [] {
    std::array<std::int8_t, 256> all{};
    for (auto& value : all) value = -1;
    for (std::size_t i = 0; i < digits.size(); ++i) all[std::uint8_t(digits[i])] = std::int8_t(i);
    return all;
}();

std::string fromBase64(std::string_view text) {
    std::size_t end = std::min(text.find('='), text.size());
    if (text.size() % 4 || text.size() - end > 2 || text.substr(end).find_first_not_of('=') != text.npos)
        throw Error("this is no Base64");
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    unsigned bits = 0, have = 0;
    for (char digit : text.substr(0, end)) {
        int value = values[std::uint8_t(digit)];
        if (value < 0) throw Error("this is no Base64");
        bits = bits << 6 | unsigned(value), have += 6;
        if (have >= 8) have -= 8, bytes += char(bits >> have);
    }
    return bytes;
}
