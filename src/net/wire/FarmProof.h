#pragma once

#include <cstdint>
#include <string>

// Proves to the game that a server holds a farm, before the game sends the farm's key, which opens the farm
// to anybody. The game sends a new random `question` each time. The server answers with an HMAC of it, whose
// key is `keyHash`, the SHA-256 digest of the farm's key: that is all a server stores. It doesn't protect
// against a server that passes the question on to the right one.
struct FarmProof {
    static std::string Of(const std::string& keyHash, std::int64_t question);
};
