#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// Clamps a sum or product that was computed in 64 bits to the range of int.
inline int toAmount(std::int64_t value) {
    using Int = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(value, Int::min(), Int::max()));
}

// A balance after adding `amount`: never below 0, and only above `limit` if it was so before.
inline int addedUpTo(std::int64_t limit, int held, std::int64_t amount) {
    std::int64_t most = std::max<std::int64_t>(limit, held);
    return toAmount(std::max<std::int64_t>(std::min(held + amount, most), 0));
}
