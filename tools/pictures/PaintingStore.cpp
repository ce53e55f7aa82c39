#include "PaintingStore.h"

#include <cstring>
#include <set>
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
    return painting;
}

}  // namespace

PaintingStore::PaintingStore(std::filesystem::path folder) : folder_(std::move(folder)) {
    std::filesystem::create_directories(folder_);
}

Painting PaintingStore::get(const std::string& fingerprint, const std::function<Painting()>& paint) const {
    const auto file = folder_ / (fingerprint + ".painting");
    if (std::filesystem::exists(file)) return unpacked(readFile(file));
    Painting painting = paint();
    writeIfDifferent(file, packed(painting));
    return painting;
}

void PaintingStore::keepOnly(const std::vector<std::string>& fingerprints) const {
    const std::set<std::string> kept(fingerprints.begin(), fingerprints.end());
    for (const auto& entry : std::filesystem::directory_iterator(folder_))
        if (entry.path().extension() == ".painting" && !kept.contains(entry.path().stem()))
            std::filesystem::remove(entry.path());
}
