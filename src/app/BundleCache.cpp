#include "app/BundleCache.h"

#include <filesystem>

#include "core/CryptoUtil.h"
#include "engine/base/Error.h"
#include "engine/base/File.h"
#include "engine/base/Preferences.h"

namespace fs = std::filesystem;

static std::string folder() { return Preferences::folder() + "/bundles"; }

bool BundleCache::IsPlainName(const std::string& name) {
    if (name.empty()) return false;
    for (char each : name)
        if (!std::isalnum(static_cast<unsigned char>(each)) && each != '_') return false;
    return true;
}

std::string BundleCache::PathOf(const std::string& name, const std::string& hash) {
    if (!IsPlainName(name) || !IsPlainName(hash)) throw Error("no bundle can be named " + name + "." + hash);
    return folder() + "/" + name + "." + hash + ".ab";
}

bool BundleCache::Has(const std::string& name, const std::string& hash) {
    return fs::exists(PathOf(name, hash));
}

bool BundleCache::IsSound(const std::string& name, const std::string& hash) {
    return Has(name, hash) && CryptoUtil::CreateMD5(readFile(PathOf(name, hash))) == hash;
}

void BundleCache::Store(const std::string& name, const std::string& hash, const std::string& content) {
    std::string path = PathOf(name, hash);
    fs::create_directories(folder());
    replaceFile(path, content);
}

void BundleCache::Forget(const std::string& name) {
    if (!fs::exists(folder())) return;
    for (const auto& file : fs::directory_iterator(folder()))
        if (file.path().filename().string().starts_with(name + ".")) fs::remove(file);
}

void BundleCache::Clear() { fs::remove_all(folder()); }
