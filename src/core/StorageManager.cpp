/*
 * Keeps texts in Preferences. Encode compresses, encrypts and then makes Base64 text; Decode
 * undoes these steps in reverse. Compression has to come first, because encrypted data hardly
 * shrinks.
 */
#include "core/StorageManager.h"

#include "core/CryptoUtil.h"
#include "core/ZlibUtils.h"
#include "engine/base/Base64.h"
#include "engine/base/Preferences.h"

// Encode and Decode share this key and IV. If either changes, saves that are already on devices
// can't be read as before.
static const std::string localAesKey = LOCAL_SAVE_KEY;  // a setting of the build
static const std::string localAesIV = "Vn7eXt3QmR8wKz2L";

void StorageManager::Save(const std::string& key, const std::string& text) {
    Preferences::set(key, Encode(text));
    Preferences::flush();
}
bool StorageManager::HasKey(const std::string& key) { return Preferences::has(key); }
void StorageManager::DeleteAll() {
    Preferences::clear();
    Preferences::flush();
}

std::string StorageManager::Encode(const std::string& text) {
    return toBase64(CryptoUtil::Encrypt(ZlibUtils::Deflate(text), localAesKey, localAesIV));
}
std::string StorageManager::Decode(const std::string& stored) {
    return ZlibUtils::Inflate(CryptoUtil::Decrypt(fromBase64(stored), localAesKey, localAesIV));
}
