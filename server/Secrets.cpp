#include "Secrets.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/base/Error.h"

std::string Secrets::randomBytes(int count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw Error("no chance: the system gives no random bytes");
    return bytes;
}

std::string Secrets::randomText(int length) {
    static constexpr char signs[] =
        "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";  // 32 that nobody mistakes for another
    std::string text = randomBytes(length);
    for (char& sign : text) sign = signs[sign & 31];
    return text;
}

std::string Secrets::trace(const std::string& secret) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!EVP_Digest(secret.data(), secret.size(), reinterpret_cast<unsigned char*>(digest.data()), &size,
                    EVP_sha256(), nullptr))
        throw Error("SHA-256 is missing");
    digest.resize(size);
    return digest;
}
