#pragma once

#include <cstdint>
#include <string>

// The cipher of the local save and of requests: AES in CFB mode, so that what comes out is as long as what
// goes in. Bytes travel in std::string. A key has 16, 24 or 32 bytes, `iv` (the initialization vector) 16;
// other sizes throw Error.
struct CryptoUtil {
    static const std::string AES_CFB_NO_PADDING_DEFAULT_IV;

    static std::string Encrypt(const std::string& bytes, const std::string& key,
                               const std::string& iv = AES_CFB_NO_PADDING_DEFAULT_IV);
    static std::string Decrypt(const std::string& bytes, const std::string& key,
                               const std::string& iv = AES_CFB_NO_PADDING_DEFAULT_IV);
    static std::string CreateMD5(const std::string& text);     // 32 hex digits, or empty for an empty text
    static std::string CreateSHA256(const std::string& text);  // 32 bytes
    static std::string CreateHMAC(const std::string& text, const std::string& key);  // with SHA-256
    // A random number above 0 that can't be guessed. It doesn't depend on the seed of the game's random
    // numbers.
    static std::int64_t DrawNumber();
};
