#include "net/wire/WireFormat.h"

#include "core/CryptoUtil.h"

std::string WireFormat::Pack(const std::string& json, const std::string& key, int level) {
    std::string packed = ZlibUtils::Deflate(json, level);
    return key.empty() ? packed : CryptoUtil::Encrypt(packed, key);
}

std::string WireFormat::Unpack(const std::string& body, const std::string& key, std::size_t maxSize) {
    if (body.empty()) return "";
    return ZlibUtils::Inflate(key.empty() ? body : CryptoUtil::Decrypt(body, key), maxSize);
}

List<std::uint8_t> WireFormat::KeyList(const std::string& bytes) {
    List<std::uint8_t> key;
    for (char byte : bytes) key.add(std::uint8_t(byte));
    return key;
}
