#include "engine/base/Resources.h"

#include <cstdlib>
#include <filesystem>
#include <map>
#include <optional>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/File.h"
#include "engine/base/Log.h"

static std::string folder = ".";
void setResourceFolder(const std::string& to) { folder = to; }

// ---- bundles: for each file a block that names it, then its content, filled up to whole blocks
using Files = std::map<std::string, std::string>;
static std::map<std::string, Files> bundles;
static constexpr std::size_t block = 512;

static std::string textAt(const std::string& archive, std::size_t at, std::size_t size) {
    return std::string(archive, at, size).c_str();  // up to the first zero
}
static std::optional<Files> readArchive(const std::string& archive) {
    Files files;
    for (std::size_t at = 0; at + block <= archive.size() && archive[at];) {
        if (archive.compare(at + 257, 5, "ustar") != 0) return {};
        std::string name = textAt(archive, at, 100), before = textAt(archive, at + 345, 155);
        std::size_t size = std::strtoull(textAt(archive, at + 124, 12).c_str(), nullptr, 8);
        char kind = archive[at + 156];
        at += block;
        if (size > archive.size() - at) return {};
        if (kind == '0' || kind == '\0')
            files[before.empty() ? name : before + "/" + name] = archive.substr(at, size);
        at += (size + block - 1) / block * block;
        if (at > archive.size()) return {};
    }
    if (files.empty()) return {};
    return files;
}

static std::vector<void (*)(const std::string&, bool)>& watchers() {
    static std::vector<void (*)(const std::string&, bool)> all;
    return all;
}
BundleWatcher::BundleWatcher(void (*tell)(const std::string&, bool)) { watchers().push_back(tell); }

bool openBundle(const std::string& name, const std::string& file) {
    try {
        auto files = readArchive(readFile(file));
        if (!files) return false;
        bundles[name] = *files;
        for (auto* tell : watchers()) tell(name, true);
        return true;
    } catch (const Error& error) {
        logWarning("no bundle " + name + ": " + error.what());
        return false;
    }
}
void closeBundle(const std::string& name) {
    if (!bundles.erase(name)) return;
    for (auto* tell : watchers()) tell(name, false);
}

static const std::string* inBundles(const std::string& resource) {
    for (auto& [name, files] : bundles)
        if (auto at = files.find(resource); at != files.end()) return &at->second;
    return nullptr;
}

bool hasResource(const std::string& resource) {
    return std::filesystem::is_regular_file(folder + "/" + resource) || inBundles(resource);
}
std::string readText(const std::string& resource) {
    if (std::filesystem::is_regular_file(folder + "/" + resource)) return readFile(folder + "/" + resource);
    if (const std::string* text = inBundles(resource)) return *text;
    throw Error("there is no resource " + resource + " in " + folder + " or an open bundle");
}
