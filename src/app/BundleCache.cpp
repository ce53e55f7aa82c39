#include "app/BundleCache.h"

#include <filesystem>

#include "core/CryptoUtil.h"
#include "engine/base/Error.h"
#include "engine/base/File.h"
#include "engine/base/Log.h"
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
    std::error_code ignored;
    return fs::exists(PathOf(name, hash), ignored);
}

bool BundleCache::IsSound(const std::string& name, const std::string& hash) {
    if (!Has(name, hash)) return false;
    try {
        return CryptoUtil::CreateMD5(readFile(PathOf(name, hash))) == hash;
    } catch (const Error& problem) {
        logWarning(problem.what());
        return false;
    }
}

bool BundleCache::Store(const std::string& name, const std::string& hash, const std::string& content) {
    std::string path = PathOf(name, hash);
    try {
        fs::create_directories(folder());
        replaceFile(path, content);
        return true;
    } catch (const std::exception& problem) {
        logWarning(std::string("a bundle can't be kept: ") + problem.what());
        return false;
    }
}

void BundleCache::Forget(const std::string& name) {
    std::error_code ignored;
    for (const auto& file : fs::directory_iterator(folder(), ignored))
        if (file.path().filename().string().starts_with(name + ".")) fs::remove(file, ignored);
}

void BundleCache::Clear() {
    std::error_code ignored;
    fs::remove_all(folder(), ignored);
}
