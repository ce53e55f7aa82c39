#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// Sums and products of amounts are formed in 64 bits and end at what an int holds.
inline int toAmount(std::int64_t value) {
    using Int = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(value, Int::min(), Int::max()));
}

// A balance after an addition: it ends at the limit, but is never lowered to it, and doesn't fall below 0.
inline int addedUpTo(std::int64_t limit, int held, std::int64_t amount) {
    std::int64_t most = std::max<std::int64_t>(limit, held);
    return toAmount(std::max<std::int64_t>(std::min(held + amount, most), 0));
}
