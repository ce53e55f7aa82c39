#include "net/wire/FarmProof.h"

#include "core/CryptoUtil.h"
#include "engine/base/Base64.h"

std::string FarmProof::Of(const std::string& keyHash, std::int64_t question) {
    return toBase64(CryptoUtil::CreateHMAC(std::to_string(question), keyHash));
}
