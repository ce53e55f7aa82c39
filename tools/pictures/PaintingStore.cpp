#include "PaintingStore.h"

#include <cstring>
#include <sstream>

#include "Files.h"

namespace {

// Numbers in one line, then the pixels. The name and page aren't kept: whoever asks knows them.
std::string packed(const Painting& painting) {
    std::ostringstream text;
    text.precision(17);
    const Bitmap& bitmap = painting.bitmap;
    text << painting.density << ' ' << painting.width << ' ' << painting.height << ' ' << painting.left << ' '
         << painting.bottom << ' ' << bitmap.width() << ' ' << bitmap.height() << '\n';
    return text.str() + bitmap.bytes();
}

Painting unpacked(const std::string& all) {
    const size_t line = all.find('\n');
    std::istringstream text(all.substr(0, line));
    Painting painting;
    int width = 0, height = 0;
    text >> painting.density >> painting.width >> painting.height >> painting.left >> painting.bottom >>
        width >> height;
    painting.bitmap = Bitmap(width, height);
    for (int y = 0; y < height; ++y)
        std::memcpy(painting.bitmap.row(y), &all[line + 1 + size_t(y) * width * 4], size_t(width) * 4);
    cairo_surface_mark_dirty(painting.bitmap.surface());
    return painting;
}

}  // namespace

PaintingStore::PaintingStore(std::filesystem::path folder, std::string version)
    : folder_(std::move(folder)), version_(std::move(version)) {
    std::filesystem::create_directories(folder_);
}

Painting PaintingStore::get(const std::string& ingredients, const std::function<Painting()>& paint) {
    const std::string name = fingerprint(version_ + ingredients);
    const auto file = folder_ / (name + ".painting");
    {
        std::unique_lock lock(lock_);
        finished_.wait(lock, [&] { return !inWork_.contains(name); });
        used_.insert(name);
        if (std::filesystem::exists(file)) {
            lock.unlock();
            return unpacked(readFile(file));
        }
        inWork_.insert(name);
    }
    // Also when painting fails: who waits tries it again and meets the same error.
    const std::shared_ptr<void> whenDone(nullptr, [&](void*) {
        const std::lock_guard lock(lock_);
        inWork_.erase(name);
        finished_.notify_all();
    });
    Painting painting = paint();
    writeIfDifferent(file, packed(painting));
    return painting;
}

void PaintingStore::forgetUnused() const {
    for (const auto& entry : std::filesystem::directory_iterator(folder_))
        if (entry.path().extension() == ".painting" && !used_.contains(entry.path().stem()))
            std::filesystem::remove(entry.path());
}
