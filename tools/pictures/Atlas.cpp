#include "Atlas.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <utility>

#include "Archive.h"
#include "Files.h"
#include "Packer.h"
#include "ParallelFor.h"
#include "WebP.h"

namespace {

// The game loads each page as a whole and makes a texture of it. Small ones are there sooner and hold up no
// frame; only a picture that is larger gets a larger page.
constexpr int pageSize = 1024, largestPage = 2048;
// Pixels around each picture; copyTo says what is in them. The game also uses the pages at a half, a quarter
// and an eighth of their size, where eight pixels become one: on a grid of eight, no two pictures ever share
// a pixel.
constexpr int padding = 4, grid = 8;

int roomFor(int size) { return (size + 2 * padding + grid - 1) / grid * grid; }

bool comesWithTheApp(const Painting& painting) { return painting.bundle == "internal"; }

bool fillsItsCorners(const Bitmap& picture) {
    const uint32_t *top = picture.row(0), *bottom = picture.row(picture.height() - 1);
    const int right = picture.width() - 1;
    return (top[0] & top[right] & bottom[0] & bottom[right]) >> 24 == 255;
}

// Pictures that fill their corners are extended into the padding, since the game may draw them edge to edge.
// The padding of all others stays transparent.
void copyTo(Bitmap& page, int left, int top, const Bitmap& picture) {
    const int around = fillsItsCorners(picture) ? padding : 0;
    for (int y = -around; y < picture.height() + around; ++y) {
        const uint32_t* from = picture.row(std::clamp(y, 0, picture.height() - 1));
        uint32_t* to = page.row(top + y);
        for (int x = -around; x < picture.width() + around; ++x)
            to[left + x] = from[std::clamp(x, 0, picture.width() - 1)];
    }
}

std::string asParts(const std::string& colour) {
    const auto all = std::stoul(colour.substr(1), nullptr, 16);
    std::ostringstream text;
    text << "{\"r\":" << (all >> 16 & 255) / 255.0 << ",\"g\":" << (all >> 8 & 255) / 255.0
         << ",\"b\":" << (all & 255) / 255.0 << ",\"a\":1}";
    return text.str();
}

void removeOthers(const std::filesystem::path& folder, const std::set<std::string>& files) {
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (!files.contains(entry.path().filename())) std::filesystem::remove(entry.path());
}

}  // namespace

void Atlas::putOnPage(const std::string& group, size_t painting, std::vector<size_t>& pagesOfGroup) {
    const int width = roomFor(paintings_[painting].bitmap.width());
    const int height = roomFor(paintings_[painting].bitmap.height());
    if (width > largestPage || height > largestPage)
        throw std::runtime_error(paintings_[painting].name + " is larger than a page");
    for (size_t i = 0;; ++i) {
        if (i == pagesOfGroup.size()) {
            pagesOfGroup.push_back(pages_.size());
            pages_.push_back(
                {.file = group + std::to_string(i) + ".webp",
                 .bundle = comesWithTheApp(paintings_[painting]) ? "" : paintings_[painting].bundle,
                 .packer = Packer(std::max(width, pageSize), std::max(height, pageSize))});
        }
        Page& page = pages_[pagesOfGroup[i]];
        if (!page.packer.place(width, height)) continue;
        page.members.push_back(painting);
        return;
    }
}

// Packs a page's pictures again, into the smallest rectangle that holds them: the game keeps the whole page
// in memory.
void Atlas::tighten(size_t number) {
    Page& page = pages_[number];
    long area = 0;
    for (const size_t i : page.members)
        area += long(roomFor(paintings_[i].bitmap.width())) * roomFor(paintings_[i].bitmap.height());
    std::vector<std::pair<int, int>> sizes;
    for (int width = 128; width <= largestPage; width += 128)
        for (int height = 64; height <= largestPage; height += 64)
            if (long(width) * height >= area) sizes.emplace_back(width, height);
    std::stable_sort(sizes.begin(), sizes.end(),
                     [](auto& a, auto& b) { return a.first * a.second < b.first * b.second; });
    for (const auto& [width, height] : sizes) {
        Packer packer(width, height);
        page.width = page.height = 0;
        const bool all = std::all_of(page.members.begin(), page.members.end(), [&](size_t i) {
            const int w = roomFor(paintings_[i].bitmap.width()), h = roomFor(paintings_[i].bitmap.height());
            const auto spot = packer.place(w, h);
            if (!spot) return false;
            places_[i] = {number, spot->x + padding, spot->y + padding};
            page.width = std::max(page.width, spot->x + w);
            page.height = std::max(page.height, spot->y + h);
            return true;
        });
        if (all) return;
    }
}

void Atlas::layOut() {
    std::map<std::string, std::vector<size_t>> groups;
    for (size_t i = 0; i < paintings_.size(); ++i) groups[paintings_[i].page].push_back(i);
    places_.resize(paintings_.size());
    for (auto& [group, members] : groups) {
        const auto longSide = [this](size_t i) {
            return std::max(paintings_[i].bitmap.width(), paintings_[i].bitmap.height());
        };
        std::stable_sort(members.begin(), members.end(),
                         [&](size_t a, size_t b) { return longSide(a) > longSide(b); });
        std::vector<size_t> pagesOfGroup;
        std::map<std::string, size_t> known;
        std::vector<std::pair<size_t, size_t>> equal;
        for (const size_t i : members) {
            const PackedBitmap& bitmap = paintings_[i].bitmap;
            const auto [first, isNew] =
                known.emplace(std::to_string(bitmap.width()) + " " + fingerprint(bitmap.bytes()), i);
            if (isNew)
                putOnPage(group, i, pagesOfGroup);
            else
                equal.emplace_back(i, first->second);
        }
        for (const size_t page : pagesOfGroup) tighten(page);
        for (const auto& [i, first] : equal) places_[i] = places_[first];
    }
}

void Atlas::writePage(const Page& page, const std::filesystem::path& folder, PaintingStore& store) const {
    std::string content;
    for (const size_t i : page.members)
        content += std::to_string(places_[i].x) + "," + std::to_string(places_[i].y) + ";" +
                   paintings_[i].bitmap.bytes();
    writeIfDifferent(folder / page.file, store.getBytes("page " + fingerprint(content), [&] {
        Bitmap whole(page.width, page.height);
        for (const size_t i : page.members)
            copyTo(whole, places_[i].x, places_[i].y, paintings_[i].bitmap.unpack());
        return asWebP(whole);
    }));
}

std::string Atlas::contents(const std::string* bundle) const {
    std::ostringstream text;
    std::map<size_t, size_t> numbers;  // of the listed pages, by their index in pages_
    text << "{\"pages\":[";
    for (size_t i = 0; i < pages_.size(); ++i) {
        const Page& page = pages_[i];
        if (bundle && page.bundle != *bundle) continue;
        text << (numbers.empty() ? "\n" : ",\n") << "{\"file\":\"" << page.file
             << "\",\"width\":" << page.width << ",\"height\":" << page.height << ",\"bundle\":\""
             << page.bundle << "\"}";
        numbers.emplace(i, numbers.size());
    }
    text << "\n],\"sprites\":[";
    bool isFirst = true;
    for (size_t i = 0; i < paintings_.size(); ++i) {
        if (!numbers.contains(places_[i].page)) continue;
        const Painting& painting = paintings_[i];
        const PackedBitmap& bitmap = painting.bitmap;
        const double pixel = 1 / painting.density;
        text << (std::exchange(isFirst, false) ? "\n" : ",\n") << "{\"name\":\"" << painting.name
             << "\",\"page\":" << numbers[places_[i].page] << ",\"x\":" << places_[i].x
             << ",\"y\":" << places_[i].y << ",\"w\":" << bitmap.width() << ",\"h\":" << bitmap.height()
             << ",\"width\":" << painting.width << ",\"height\":" << painting.height
             << ",\"offsetX\":" << painting.left * pixel << ",\"offsetY\":" << painting.bottom * pixel
             << ",\"drawnWidth\":" << bitmap.width() * pixel
             << ",\"drawnHeight\":" << bitmap.height() * pixel;
        if (const auto& borders = painting.borders; !borders.empty())
            text << ",\"left\":" << borders[0] << ",\"right\":" << borders[1] << ",\"top\":" << borders[2]
                 << ",\"bottom\":" << borders[3];
        if (!painting.ink.empty()) text << ",\"ink\":" << asParts(painting.ink);
        text << "}";
    }
    text << "\n]}\n";
    return text.str();
}

void Atlas::writeBundles(const std::filesystem::path& pages, const std::filesystem::path& folder) const {
    std::map<std::string, Archive> bundles;
    for (const Page& page : pages_)
        if (!page.bundle.empty())
            bundles[page.bundle].add("downloaded/" + page.file, readFile(pages / page.file));
    std::set<std::string> files;
    std::filesystem::create_directories(folder);
    for (auto& [name, archive] : bundles) {
        archive.add("downloaded/" + name + ".json", contents(&name));
        writeIfDifferent(folder / (name + ".ab"), archive.bytes());
        files.insert(name + ".ab");
    }
    removeOthers(folder, files);
}

void Atlas::write(const std::filesystem::path& folder, const std::filesystem::path& bundles,
                  PaintingStore& store) {
    layOut();
    std::filesystem::create_directories(folder);
    parallelFor(pages_.size(), [&](size_t i) { writePage(pages_[i], folder, store); });
    std::set<std::string> files{"pictures.json"};
    for (const Page& page : pages_) files.insert(page.file);
    removeOthers(folder, files);
    writeIfDifferent(folder / "pictures.json", contents());
    writeBundles(folder, bundles);
}
