#include "engine/draw/Page.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <filesystem>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"
#include "engine/draw/Renderer.h"

// ---- pixels
// Red and blue are multiplied together, side by side in one number.
static std::uint32_t multipliedWithAlpha(std::uint32_t color) {
    constexpr std::uint32_t pair = 0x00ff00ff, half = 0x00800080;
    std::uint32_t alpha = color >> 24;
    std::uint32_t outer = (color & pair) * alpha + half, inner = (color >> 8 & 0xff) * alpha + 0x80;
    outer = (outer + (outer >> 8 & pair)) >> 8 & pair;
    inner = (inner + (inner >> 8)) >> 8;
    return outer | inner << 8 | alpha << 24;
}
static Pixels convert(SDL_Surface* from, const std::string& what) {
    if (!from) throw Error("reading the picture " + what + ": " + IMG_GetError());
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> given(from, SDL_FreeSurface);
    if (from->format->format != SDL_PIXELFORMAT_RGBA32) {
        given.reset(SDL_ConvertSurfaceFormat(from, SDL_PIXELFORMAT_RGBA32, 0));
        if (!given) throw Error("converting the picture " + what + ": " + SDL_GetError());
    }
    Pixels pixels(given->w, given->h);
    std::uint32_t* to = pixels.colors.data();
    for (int y = 0; y < pixels.height; ++y) {
        auto* row = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(given->pixels) +
                                                           y * given->pitch);
        for (int x = 0; x < pixels.width; ++x) *to++ = multipliedWithAlpha(row[x]);
    }
    return pixels;
}
// Each pixel is the average of four.
static Pixels halved(const Pixels& from) {
    Pixels half(std::max(from.width / 2, 1), std::max(from.height / 2, 1));
    std::size_t right = from.width > 1, below = from.height > 1 ? std::size_t(from.width) : 0;
    constexpr std::uint32_t odd = 0x00ff00ff, two = 0x00020002;
    for (int y = 0; y < half.height; ++y) {
        const std::uint32_t* in = &from.colors[std::size_t(y) * 2 * std::size_t(from.width)];
        std::uint32_t* out = &half.colors[std::size_t(y) * std::size_t(half.width)];
        for (int x = 0; x < half.width; ++x, in += 2) {
            std::uint32_t a = in[0], b = in[right], c = in[below], d = in[below + right];
            std::uint32_t low = (a & odd) + (b & odd) + (c & odd) + (d & odd) + two;
            std::uint32_t high = (a >> 8 & odd) + (b >> 8 & odd) + (c >> 8 & odd) + (d >> 8 & odd) + two;
            out[x] = (low >> 2 & odd) | (high >> 2 & odd) << 8;
        }
    }
    return half;
}
void Pixels::shrink() {
    smaller.clear();
    for (int times = 0; times < Page::Halvings; ++times)
        smaller.push_back(halved(smaller.empty() ? *this : smaller.back()));
}

Pixels readPixels(const std::string& file) { return convert(IMG_Load(file.c_str()), file); }
Pixels decodePixels(const std::string& bytes) {
    return convert(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1),
                   "in " + std::to_string(bytes.size()) + " bytes");
}

// ---- pages
Page::Page(std::string readFrom, Vec2 itsSize)
    : size(itsSize), file(std::move(readFrom)), wantsWhole(false) {}
Page::Page(Pixels from) : size{float(from.width), float(from.height)}, own(std::move(from)) {}
Page::Page(Vec2 itsSize, Use itsUse) : size(itsSize), use(itsUse) {}
Page::~Page() { forget(); }

void Page::forget() {
    coming = {};  // waits for a running read, which could bring old pixels later
    if (generation == Renderer::generation())
        for (SDL_Texture* each : copies)
            if (each) SDL_DestroyTexture(each);
    if (white && generation == Renderer::generation()) SDL_DestroyTexture(white);
    copies.clear();
    white = nullptr;
}
void Page::forgetLargest() {
    if (file.empty() || !has(0)) return forget();
    SDL_DestroyTexture(std::exchange(copies[0], nullptr));
    wantsWhole = false;
}
bool Page::isLoaded() const { return !copies.empty() && generation == Renderer::generation(); }
bool Page::has(int halved) const {
    return isLoaded() && copies[std::min(std::size_t(halved), copies.size() - 1)];
}

float Page::megabytes() const {
    float whole = size.x * size.y * 4 / 1e6f, all = white ? whole / 4 : 0;
    if (wantsWhole) all += whole;
    for (int i = 0; i < Halvings; ++i) all += whole /= 4;
    return all;
}

static std::atomic<int> underWay = 0;

void Page::read() {
    FilePart from{file};  // or in a bundle, if there is no such file
    if (!std::filesystem::exists(file) && hasResource(file)) from = findResource(file);
    struct Reader {
        ~Reader() {
            --underWay;
            SDL_TLSCleanup();  // SDL remembers errors for each thread
        }
    };
    ++underWay;
    coming = std::async(std::launch::async, [from] {
        Reader untilTheEnd;
        Pixels all = from.isWhole() ? readPixels(from.file) : decodePixels(from.read());
        all.shrink();
        return all;
    });
}
void Page::prepare(int halved) {
    wantsWhole = wantsWhole || halved == 0;
    if (coming.valid() || has(wantsWhole ? 0 : 1)) return;
    // Each running read takes some 10 MB. Pages that have no texture yet may use two more places.
    const int atOnce = isLoaded() ? 2 : 4;
    if (underWay < atOnce) read();
}
bool Page::takeOver() {
    if (!coming.valid() || coming.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return false;
    finishReading();
    framesUnseen = 0;
    return true;
}

static SDL_Texture* create(int access, int width, int height) {
    SDL_Texture* made = SDL_CreateTexture(&Renderer::sdl(), SDL_PIXELFORMAT_RGBA32, access, width, height);
    if (!made)
        throw Error("making a texture of " + std::to_string(width) + " by " + std::to_string(height) + ": " +
                    SDL_GetError());
    static const SDL_BlendMode premultiplied = SDL_ComposeCustomBlendMode(
        SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
        SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    SDL_SetTextureBlendMode(made, premultiplied);
    return made;
}

// Begins without textures. Those of a closed window need no freeing: they were destroyed with it.
void Page::startAnew() {
    copies.clear();
    white = nullptr;
    generation = Renderer::generation();
}

SDL_Texture* Page::texture(int halved) {
    if (!has(halved)) load(halved);
    framesUnseen = 0;
    return copies[std::min(std::size_t(halved), copies.size() - 1)];
}

void Page::load(int halved) {
    if (!own.colors.empty()) return upload(own);
    if (file.empty()) {
        startAnew();
        int access = use == DrawnInto ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
        copies.push_back(create(access, int(size.x), int(size.y)));
        return;
    }
    wantsWhole = wantsWhole || halved == 0;
    while (!has(halved)) {
        if (!coming.valid()) read();
        finishReading();
    }
}
void Page::finishReading() {
    try {
        upload(coming.get());
    } catch (const std::exception& e) {  // its pictures are missing; the game goes on
        logWarning(e.what());
        upload(Pixels(int(size.x), int(size.y)));
    }
}

void Page::upload(Pixels all) {
    if (Vec2{float(all.width), float(all.height)} != size)
        throw Error(file + " has another size than its list says");
    if (all.smaller.empty()) all.shrink();
    if (!isLoaded()) startAnew();
    copies.resize(1 + Halvings);
    auto make = [](SDL_Texture*& copy, const Pixels& pixels) {
        if (copy) return;
        copy = create(SDL_TEXTUREACCESS_STATIC, pixels.width, pixels.height);
        SDL_UpdateTexture(copy, nullptr, pixels.colors.data(), pixels.width * 4);
    };
    if (wantsWhole) make(copies[0], all);
    for (std::size_t i = 0; i < Halvings; ++i) make(copies[i + 1], all.smaller[i]);
    painted.clear();
    for (std::uint32_t color : all.smaller.back().colors) painted.push_back(color >> 31);
}
bool Page::isPainted(Vec2 pixel) {
    if (painted.empty()) texture(Halvings);
    std::size_t width = std::size_t(size.x) >> Halvings;
    std::size_t at = (std::size_t(pixel.y) >> Halvings) * width + (std::size_t(pixel.x) >> Halvings);
    return at < painted.size() && painted[at];
}

void Page::write(int x, int y, const Pixels& part) {
    SDL_Rect where{x, y, part.width, part.height};
    SDL_UpdateTexture(texture(), &where, part.colors.data(), part.width * 4);
}

// Fills a texture with white and then multiplies it with the page's alpha.
SDL_Texture* Page::silhouette() {
    SDL_Texture* shapes = texture(1);
    if (white) return white;
    int width, height;
    SDL_QueryTexture(shapes, nullptr, nullptr, &width, &height);
    white = create(SDL_TEXTUREACCESS_TARGET, width, height);
    static const SDL_BlendMode onlyItsAlpha =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    SDL_Renderer* renderer = &Renderer::sdl();
    SDL_Texture* before = SDL_GetRenderTarget(renderer);
    SDL_BlendMode usual;
    SDL_GetTextureBlendMode(shapes, &usual);
    SDL_SetTextureBlendMode(shapes, onlyItsAlpha);
    SDL_SetRenderTarget(renderer, white);
    SDL_SetRenderDrawColor(renderer, 255, 255, 255, 255);
    SDL_RenderClear(renderer);
    SDL_RenderCopy(renderer, shapes, nullptr, nullptr);
    SDL_SetRenderTarget(renderer, before);
    SDL_SetTextureBlendMode(shapes, usual);
    return white;
}
