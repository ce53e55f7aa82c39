#include "core/CryptoUtil.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <memory>
#include <random>

#include "engine/base/Error.h"

const std::string CryptoUtil::AES_CFB_NO_PADDING_DEFAULT_IV = "Hd4sBy9uTq6NcE1w";

namespace {

unsigned char* bytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
const unsigned char* bytesOf(const std::string& text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

const EVP_CIPHER* cipherFor(std::size_t keySize) {
    switch (keySize) {
        case 16: return EVP_aes_128_cfb128();
        case 24: return EVP_aes_192_cfb128();
        case 32: return EVP_aes_256_cfb128();
        default: throw Error("AES has no key of " + std::to_string(keySize) + " bytes");
    }
}

std::string run(bool encrypt, const std::string& bytes, const std::string& key, const std::string& iv) {
    const EVP_CIPHER* cipher = cipherFor(key.size());
    if (iv.size() != 16) throw Error("AES begins with 16 bytes, not " + std::to_string(iv.size()));
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                            EVP_CIPHER_CTX_free);
    std::string result(bytes.size(), '\0');
    int size = 0;
    if (!context || !EVP_CipherInit_ex(context.get(), cipher, nullptr, bytesOf(key), bytesOf(iv), encrypt) ||
        !EVP_CipherUpdate(context.get(), bytesOf(result), &size, bytesOf(bytes), int(bytes.size())) ||
        std::size_t(size) != bytes.size())
        throw Error("AES failed on " + std::to_string(bytes.size()) + " bytes");
    return result;
}

}  // namespace

std::string CryptoUtil::Encrypt(const std::string& bytes, const std::string& key, const std::string& iv) {
    return run(true, bytes, key, iv);
}
std::string CryptoUtil::Decrypt(const std::string& bytes, const std::string& key, const std::string& iv) {
    return run(false, bytes, key, iv);
}

std::string CryptoUtil::CreateMD5(const std::string& text) {
    if (text.empty()) return "";
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr)) throw Error("MD5 failed");
    std::string hex;
    for (unsigned i = 0; i < size; ++i) {
        hex += "0123456789abcdef"[digest[i] >> 4];
        hex += "0123456789abcdef"[digest[i] & 15];
    }
    return hex;
}

std::string CryptoUtil::CreateSHA256(const std::string& text) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!EVP_Digest(text.data(), text.size(), bytesOf(digest), &size, EVP_sha256(), nullptr))
        throw Error("SHA-256 failed");
    digest.resize(size);
    return digest;
}
std::string CryptoUtil::CreateHMAC(const std::string& text, const std::string& key) {
    std::string code(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!HMAC(EVP_sha256(), key.data(), int(key.size()), bytesOf(text), text.size(), bytesOf(code), &size))
        throw Error("HMAC failed");
    code.resize(size);
    return code;
}

std::int64_t CryptoUtil::DrawNumber() {
    std::random_device device;
    return std::uniform_int_distribution<std::int64_t>(1)(device);
}
