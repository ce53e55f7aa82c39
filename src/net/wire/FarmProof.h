#pragma once

#include <cstdint>
#include <string>

// How a server shows that a farm is at home there, before it hears the farm's key: that opens the farm to
// whoever hears it. Servers keep only the key's trace, its SHA-256 digest. Who has it can answer the game's
// question, which is another one each time, and nobody learns the trace from the answer.
// But a server that passes the question on to the right one isn't found out.
struct FarmProof {
    static std::string Of(const std::string& trace, std::int64_t question);
};
