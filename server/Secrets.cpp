#include "Secrets.h"

#include <openssl/rand.h>

#include "core/CryptoUtil.h"
#include "engine/base/Error.h"

std::string Secrets::randomBytes(int count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw Error("the system gives no random bytes");
    return bytes;
}

std::string Secrets::randomText(int length) {
    // 32 characters that are hard to mistake for each other.
    static constexpr char signs[] = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    std::string text = randomBytes(length);
    for (char& sign : text) sign = signs[sign & 31];
    return text;
}

std::string Secrets::hash(const std::string& secret) { return CryptoUtil::CreateSHA256(secret); }
