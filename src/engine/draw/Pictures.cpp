#include "engine/draw/Pictures.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <unordered_map>

#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"
#include "engine/draw/Page.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Assets.h"

namespace {

struct PackedPage {
    std::string file, bundle;
    int width = 0, height = 0;
};
struct PackedSprite {
    std::string name;
    int page = 0, x = 0, y = 0, w = 0, h = 0;
    float width = 0, height = 0, offsetX = 0, offsetY = 0, drawnWidth = 0, drawnHeight = 0;
    float left = 0, right = 0, top = 0, bottom = 0;
    Color ink{0, 0, 0, 0};
};
struct PackedPictures {
    List<PackedPage> pages;
    List<PackedSprite> sprites;
};

// Where a bundle keeps its pages and the list of its pictures.
const std::string downloaded = "downloaded/";

struct OpenPage {
    Ref<Page> page;
    std::string bundle;
    bool open;
    int pictures = 0;
};
std::vector<OpenPage> pages;  // the game's own before those of bundles, and pages with many pictures first
std::unordered_map<std::string, Ref<Sprite>> sprites;

// Makes the built-in sprites: "white" for plain areas, and "missing", whose checks are hard to overlook.
Ref<Sprite> plainSprite(const std::string& name, std::uint32_t even, std::uint32_t odd) {
    constexpr int side = 16;
    Pixels pixels(side, side);
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x)
            pixels.colors[std::size_t(y * side + x)] = (x / 8 + y / 8) % 2 ? odd : even;
    auto made = make<Sprite>();
    made->name = name;
    made->size = {64, 64};
    made->page = make<Page>(std::move(pixels));
    made->pixels = {{2, 2}, {side - 4, side - 4}};
    made->drawn = {{}, made->size};
    return made;
}

Ref<Sprite> unpack(const PackedSprite& from, std::size_t firstPage) {
    auto made = make<Sprite>();
    made->name = from.name;
    made->size = {from.width, from.height};
    made->left = from.left;
    made->right = from.right;
    made->top = from.top;
    made->bottom = from.bottom;
    made->ink = from.ink;
    made->page = pages.at(firstPage + std::size_t(from.page)).page;
    made->pixels = {{float(from.x), float(from.y)}, {float(from.w), float(from.h)}};
    made->drawn = {{from.offsetX, from.offsetY}, {from.drawnWidth, from.drawnHeight}};
    return made;
}

// Sprites that exist already get the new values, since others hold references to them.
void add(const PackedPictures& packed, const std::string& own, const std::string& ofBundles) {
    std::size_t firstPage = pages.size();
    for (const PackedPage& each : packed.pages) {
        const std::string& folder = each.bundle.empty() ? own : ofBundles;
        auto page = make<Page>(folder + each.file, Vec2{float(each.width), float(each.height)});
        pages.push_back({page, each.bundle, each.bundle.empty()});
    }
    for (const PackedSprite& each : packed.sprites) {
        Ref<Sprite>& known = sprites[each.name];
        ++pages[firstPage + std::size_t(each.page)].pictures;
        Ref<Sprite> made = unpack(each, firstPage);
        if (known)
            *known = *made;
        else
            known = made;
    }
    std::stable_sort(pages.begin(), pages.end(), [](const OpenPage& a, const OpenPage& b) {
        return std::pair(a.bundle.empty(), a.pictures) > std::pair(b.bundle.empty(), b.pictures);
    });
}

}  // namespace
FIELDS(PackedPage, file, width, height, bundle)
FIELDS(PackedSprite, name, page, x, y, w, h, width, height, offsetX, offsetY, drawnWidth, drawnHeight, left,
       right, top, bottom, ink)
FIELDS(PackedPictures, pages, sprites)
FIELDS(Sprite, size, left, right, top, bottom)
static const AssetsOf<Sprite> assets(findSprite);

void Pictures::open(const std::string& folder, bool bundlesAreThere) {
    std::string list = folder + "/pictures.json";
    std::ifstream in(list);
    if (!in) throw Error("there is no list of pictures " + list);
    std::stringstream text;
    text << in.rdbuf();
    pages.clear();
    sprites.clear();
    add(fromJson<PackedPictures>(text.str()), folder + "/", bundlesAreThere ? folder + "/" : downloaded);
}

// A bundle that is newer than the game brings its own list of pictures, which replaces the game's.
static void followBundle(const std::string& name, bool open) {
    if (std::string list = downloaded + name + ".json"; open && hasResource(list)) {
        std::erase_if(pages, [&](const OpenPage& each) { return each.bundle == name; });
        add(fromJson<PackedPictures>(readText(list)), "", downloaded);
    }
    for (OpenPage& each : pages)
        if (each.bundle == name) {
            each.open = open;
            each.page->forget();
        }
}
static const BundleWatcher bundles(followBundle);

// Finer screens need more pages in full size, and their devices have more memory.
static float budget() {
    float finer = Renderer::pixelsPerUnit();
    return Pictures::mostMegabytes * std::clamp(finer * finer, 1.f, 1.6f);
}

void Pictures::readAhead() {
    constexpr int soon = 30;  // frames for which an unseen page stays, since screens may take turns
    float room = budget();
    bool isReading = false;
    int keptSince = 1;  // a frame; pages stay that a camera with keepsPictures has shown since then
    for (OpenPage& each : pages) keptSince = std::max(keptSince, each.page->keptFrame - soon);
    Page* leastNeeded = nullptr;
    auto isLessNeeded = [&](const Page& page) {
        return !leastNeeded || std::pair(page.isWhole(), page.framesUnseen) >
                                   std::pair(leastNeeded->isWhole(), leastNeeded->framesUnseen);
    };
    for (OpenPage& each : pages) {
        Page& page = *each.page;
        if (!page.isHeld()) continue;
        room -= page.megabytes();
        if (!page.isLoaded())
            isReading = true;
        else if (++page.framesUnseen > soon && page.keptFrame < keptSince && isLessNeeded(page))
            leastNeeded = &page;
    }
    if (room < 0 && leastNeeded) leastNeeded->forgetLargest();
    for (OpenPage& each : pages)
        if (each.page->takeOver()) return;  // only one in a frame, since it takes a while
    if (isReading) return;
    room -= budget() / 4;  // kept free for pages that are needed unexpectedly
    for (OpenPage& each : pages)
        if (each.open && !each.page->isHeld() && each.page->megabytes() < room) return each.page->prepare();
}

Ref<Sprite> findSprite(const std::string& name) {
    auto found = sprites.find(name);
    if (found != sprites.end()) return found->second;
    if (name == "white") return sprites[name] = plainSprite(name, ~0u, ~0u);
    return nullptr;
}
Ref<Sprite> sprite(const std::string& name) {
    if (auto found = findSprite(name)) return found;
    logWarning("there is no picture " + name);
    Ref<Sprite> missing = name == "missing" ? nullptr : findSprite("missing");
    return sprites[name] = missing ? missing : plainSprite("missing", 0xffff00ff, 0xff301030);
}

Vec2 Sprite::onPage(Vec2 part) const {
    Vec2 in = part * size - drawn.min;
    return {(pixels.min.x + in.x / drawn.size.x * pixels.size.x) / page->size.x,
            (pixels.max().y - in.y / drawn.size.y * pixels.size.y) / page->size.y};
}

// ---- sprites that the game makes itself
static Ref<Sprite> whole(const Ref<Page>& page) {
    auto made = make<Sprite>();
    made->size = page->size;
    made->page = page;
    made->pixels = made->drawn = {{}, page->size};
    return made;
}
static constexpr int largestSide = 4096;  // that every graphics processor takes

Ref<Sprite> decodeImage(const std::string& bytes) {
    try {
        Pixels pixels = decodePixels(bytes);
        if (std::max(pixels.width, pixels.height) > largestSide)
            throw Error("a picture of " + std::to_string(pixels.width) + " by " +
                        std::to_string(pixels.height) + " is too large to be drawn");
        return whole(make<Page>(std::move(pixels)));
    } catch (const std::exception& e) {
        logWarning(e.what());
        return nullptr;
    }
}
Ref<Sprite> blankSprite(Vec2 size) { return whole(make<Page>(size, Page::DrawnInto)); }

Ref<Sprite> partOf(const Ref<Sprite>& of, Rect part) {
    auto made = make<Sprite>(*of);
    Vec2 scale{of->pixels.size.x / of->drawn.size.x, of->pixels.size.y / of->drawn.size.y};
    Vec2 from = part.min - of->drawn.min, to = part.max() - of->drawn.min;
    made->size = part.size;
    made->drawn = {{}, part.size};
    made->pixels = {of->pixels.min + Vec2{from.x * scale.x, of->pixels.size.y - to.y * scale.y},
                    part.size * scale};
    return made;
}
