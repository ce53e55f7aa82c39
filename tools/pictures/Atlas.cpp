#include "Atlas.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>

#include "Files.h"
#include "Packer.h"
#include "Png.h"
#include "SideBySide.h"

namespace {

constexpr int pageSize = 2048;
constexpr int padding = 2;  // around each picture, filled with its own edge

// The pixels with their edge drawn out, so that a picture never shows its neighbour.
void copyWithEdge(const Bitmap& picture, Bitmap& page, int left, int top) {
    for (int y = -padding; y < picture.height() + padding; ++y) {
        const uint32_t* from = picture.row(std::clamp(y, 0, picture.height() - 1));
        uint32_t* to = page.row(top + y);
        for (int x = -padding; x < picture.width() + padding; ++x)
            to[left + x] = from[std::clamp(x, 0, picture.width() - 1)];
    }
}

}  // namespace

void Atlas::layOut() {
    std::map<std::string, std::vector<size_t>> groups;
    for (size_t i = 0; i < paintings_.size(); ++i) groups[paintings_[i].page].push_back(i);
    for (auto& [name, members] : groups) {
        const auto longSide = [this](size_t i) {
            return std::max(paintings_[i].bitmap.width(), paintings_[i].bitmap.height());
        };
        std::stable_sort(members.begin(), members.end(),
                         [&](size_t a, size_t b) { return longSide(a) > longSide(b); });
        std::vector<Packer> packers;
        const size_t first = pages_.size();
        for (const size_t i : members) {
            const int width = paintings_[i].bitmap.width() + 2 * padding;
            const int height = paintings_[i].bitmap.height() + 2 * padding;
            if (width > pageSize || height > pageSize)
                throw std::runtime_error(paintings_[i].name + " is too large");
            for (size_t k = 0;; ++k) {
                if (k == packers.size()) {
                    packers.emplace_back(pageSize, pageSize);
                    pages_.push_back({name + std::to_string(k) + ".png", paintings_[i].bundle});
                }
                const auto spot = packers[k].place(width, height);
                if (!spot) continue;
                Page& page = pages_[first + k];
                page.places.push_back({i, int(first + k), spot->x + padding, spot->y + padding});
                page.width = std::max(page.width, spot->x + width);
                page.height = std::max(page.height, spot->y + height);
                break;
            }
        }
    }
}

void Atlas::writePage(const Page& page, const std::filesystem::path& folder) const {
    std::string content;
    for (const Place& place : page.places) {
        const Bitmap& bitmap = paintings_[place.painting].bitmap;
        content += std::to_string(place.x) + "," + std::to_string(place.y) + ";";
        for (int y = 0; y < bitmap.height(); ++y)
            content.append(reinterpret_cast<const char*>(bitmap.row(y)), size_t(bitmap.width()) * 4);
    }
    const auto file = folder / page.file,
               mark = folder.parent_path() / "pictures.cache" / (page.file + ".mark");
    const std::string now = fingerprint(content);
    if (std::filesystem::exists(file) && std::filesystem::exists(mark) && readFile(mark) == now) return;

    Bitmap whole(page.width, page.height);
    for (const Place& place : page.places)
        copyWithEdge(paintings_[place.painting].bitmap, whole, place.x, place.y);
    writeIfDifferent(file, asPng(whole));
    writeIfDifferent(mark, now);
}

std::string Atlas::contents() const {
    std::ostringstream text;
    text << "{\"pages\":[";
    for (const Page& page : pages_)
        text << (&page == pages_.data() ? "\n" : ",\n") << "{\"file\":\"" << page.file
             << "\",\"width\":" << page.width << ",\"height\":" << page.height << ",\"bundle\":\""
             << page.bundle << "\"}";
    text << "\n],\"sprites\":[";
    std::map<std::string, Place> places;
    for (const Page& page : pages_)
        for (const Place& place : page.places) places.emplace(paintings_[place.painting].name, place);
    bool first = true;
    for (const auto& [name, place] : places) {
        const Painting& painting = paintings_[place.painting];
        const Bitmap& bitmap = painting.bitmap;
        const double pixel = 1 / painting.density;
        text << (first ? "\n" : ",\n") << "{\"name\":\"" << name << "\",\"page\":" << place.page
             << ",\"x\":" << place.x << ",\"y\":" << place.y << ",\"w\":" << bitmap.width()
             << ",\"h\":" << bitmap.height() << ",\"width\":" << painting.width
             << ",\"height\":" << painting.height << ",\"offsetX\":" << painting.left * pixel
             << ",\"offsetY\":" << painting.bottom * pixel << ",\"drawnWidth\":" << bitmap.width() * pixel
             << ",\"drawnHeight\":" << bitmap.height() * pixel;
        if (const auto& borders = painting.borders; !borders.empty())
            text << ",\"left\":" << borders[0] << ",\"right\":" << borders[1] << ",\"top\":" << borders[2]
                 << ",\"bottom\":" << borders[3];
        text << "}";
        first = false;
    }
    text << "\n]}\n";
    return text.str();
}

void Atlas::write(const std::filesystem::path& folder) {
    layOut();
    std::filesystem::create_directories(folder);
    sideBySide(pages_.size(), [&](size_t i) { writePage(pages_[i], folder); });
    std::set<std::string> files{"pictures.json"};
    for (const Page& page : pages_) files.insert(page.file);
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (!files.contains(entry.path().filename())) std::filesystem::remove(entry.path());
    writeIfDifferent(folder / "pictures.json", contents());
}
