#include "PaintingStore.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <memory>
#include <sstream>
#include <vector>

#include "Files.h"

namespace {

// A line of numbers, then the picture. The name and page aren't stored, since the caller knows them.
std::string packed(const Painting& painting) {
    std::ostringstream text;
    text.precision(17);
    const PackedBitmap& bitmap = painting.bitmap;
    text << painting.density << ' ' << painting.width << ' ' << painting.height << ' ' << painting.left << ' '
         << painting.bottom << ' ' << bitmap.width() << ' ' << bitmap.height() << '\n';
    return text.str() + bitmap.bytes();
}

std::filesystem::path cacheFolder() {
    const char *cache = std::getenv("XDG_CACHE_HOME"), *home = std::getenv("HOME");
    const std::filesystem::path base = cache  ? std::filesystem::path(cache)
                                       : home ? std::filesystem::path(home) / ".cache"
                                              : std::filesystem::temp_directory_path();
    return base / "pomu-farm" / "paintings";
}

Painting unpacked(const std::string& all) {
    const size_t line = all.find('\n');
    std::istringstream text(all.substr(0, line));
    Painting painting;
    int width = 0, height = 0;
    text >> painting.density >> painting.width >> painting.height >> painting.left >> painting.bottom >>
        width >> height;
    painting.bitmap = PackedBitmap(width, height, all.substr(line + 1));
    return painting;
}

}  // namespace

PaintingStore::PaintingStore(std::string version) : folder_(cacheFolder()), version_(std::move(version)) {
    std::filesystem::create_directories(folder_);
}

Painting PaintingStore::get(const std::string& key, const std::function<Painting()>& paint) {
    return unpacked(getBytes(key, [&] { return packed(paint()); }));
}

std::string PaintingStore::getBytes(const std::string& key, const std::function<std::string()>& make) {
    const std::string name = fingerprint(version_ + key);
    const auto file = folder_ / name;
    {
        std::unique_lock lock(lock_);
        finished_.wait(lock, [&] { return !inWork_.contains(name); });
        if (std::filesystem::exists(file)) {
            lock.unlock();
            std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now());
            return readFile(file);
        }
        inWork_.insert(name);
    }
    // Runs even if make() throws: a waiting thread then tries it itself and meets the same error.
    const std::shared_ptr<void> whenDone(nullptr, [&](void*) {
        const std::lock_guard lock(lock_);
        inWork_.erase(name);
        finished_.notify_all();
    });
    std::string bytes = make();
    writeIfDifferent(file, bytes);
    return bytes;
}

void PaintingStore::forgetOld(std::uintmax_t room) const {
    const auto longAgo = std::filesystem::file_time_type::clock::now() - std::chrono::days(14);
    std::error_code gone;  // another process may be deleting the same files
    std::vector<std::pair<std::filesystem::file_time_type, std::filesystem::path>> all;
    for (const auto& entry : std::filesystem::directory_iterator(folder_))
        if (const auto asked = entry.last_write_time(gone); !gone) all.emplace_back(asked, entry.path());
    std::sort(all.rbegin(), all.rend());
    std::uintmax_t kept = 0;
    for (const auto& [asked, file] : all) {
        const std::uintmax_t size = std::filesystem::file_size(file, gone);
        if (gone) continue;
        kept += size;
        if (asked < longAgo || kept > room) std::filesystem::remove(file, gone);
    }
}
