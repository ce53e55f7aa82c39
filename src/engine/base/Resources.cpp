#include "engine/base/Resources.h"

#include <cstdlib>
#include <filesystem>
#include <map>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/File.h"
#include "engine/base/Log.h"

static std::string folder = ".";
void setResourceFolder(const std::string& to) { folder = to; }

// ---- bundles: tar archives, in which each file has a header block and then its content in whole blocks
using Files = std::map<std::string, FilePart>;
static std::map<std::string, Files> bundles;
static constexpr std::size_t block = 512;

static std::string textAt(const std::string& header, std::size_t at, std::size_t size) {
    return std::string(header, at, size).c_str();  // up to the first zero
}
// Empty if the archive is damaged.
static Files readArchive(const std::string& archive) {
    Files files;
    std::string header = readFile(archive, 0, block);
    std::size_t end = std::filesystem::file_size(archive);
    for (std::size_t at = 0; header.size() == block && header[0]; header = readFile(archive, at, block)) {
        if (header.compare(257, 5, "ustar") != 0) return {};
        std::string name = textAt(header, 0, 100), before = textAt(header, 345, 155);
        std::size_t size = std::strtoull(textAt(header, 124, 12).c_str(), nullptr, 8);
        at += block;
        if (size > end - at) return {};
        if (header[156] == '0' || header[156] == '\0')
            files[before.empty() ? name : before + "/" + name] = {archive, at, size};
        at += (size + block - 1) / block * block;
        if (at > end) return {};
    }
    return files;
}

static std::vector<void (*)(const std::string&, bool)>& watchers() {
    static std::vector<void (*)(const std::string&, bool)> all;
    return all;
}
BundleWatcher::BundleWatcher(void (*tell)(const std::string&, bool)) { watchers().push_back(tell); }

bool openBundle(const std::string& name, const std::string& file) {
    try {
        Files files = readArchive(file);
        if (files.empty()) return false;
        bundles[name] = std::move(files);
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

static const FilePart* inBundles(const std::string& resource) {
    for (auto& [name, files] : bundles)
        if (auto at = files.find(resource); at != files.end()) return &at->second;
    return nullptr;
}

bool hasResource(const std::string& resource) {
    return std::filesystem::is_regular_file(folder + "/" + resource) || inBundles(resource);
}
std::string FilePart::read() const { return readFile(file, at, size); }
std::string readText(const std::string& resource) { return findResource(resource).read(); }
FilePart findResource(const std::string& resource) {
    if (std::filesystem::is_regular_file(folder + "/" + resource)) return {folder + "/" + resource};
    if (const FilePart* part = inBundles(resource)) return *part;
    throw Error("there is no resource " + resource + " in " + folder + " or an open bundle");
}
