#include "engine/draw/Page.h"

#include <SDL.h>
#include <SDL_image.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/draw/Renderer.h"

// ---- pixels
static Pixels convert(SDL_Surface* from, const std::string& what) {
    if (!from) throw Error("reading the picture " + what + ": " + IMG_GetError());
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> given(from, SDL_FreeSurface);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> argb(
        SDL_ConvertSurfaceFormat(from, SDL_PIXELFORMAT_ARGB8888, 0), SDL_FreeSurface);
    if (!argb) throw Error("converting the picture " + what + ": " + SDL_GetError());
    Pixels pixels(argb->w, argb->h);
    SDL_PremultiplyAlpha(argb->w, argb->h, SDL_PIXELFORMAT_ARGB8888, argb->pixels, argb->pitch,
                         SDL_PIXELFORMAT_ARGB8888, pixels.argb.data(), argb->w * 4);
    return pixels;
}
Pixels readPixels(const std::string& file) { return convert(IMG_Load(file.c_str()), file); }
Pixels decodePixels(const std::string& bytes) {
    return convert(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1),
                   "in " + std::to_string(bytes.size()) + " bytes");
}

// ---- pages
Page::Page(std::string readFrom, Vec2 itsSize) : size(itsSize), file(std::move(readFrom)) {}
Page::Page(Pixels from) : size{float(from.width), float(from.height)}, own(std::move(from)) {}
Page::Page(Vec2 itsSize, Use itsUse) : size(itsSize), use(itsUse) {}
Page::~Page() { forget(); }

void Page::forget() {
    if (generation == Renderer::generation()) {
        if (loaded) SDL_DestroyTexture(loaded);
        if (white) SDL_DestroyTexture(white);
    }
    loaded = white = nullptr;
}

void Page::prepare() {
    bool here = loaded && generation == Renderer::generation();
    if (!here && !coming.valid() && !file.empty()) coming = std::async(std::launch::async, readPixels, file);
}

SDL_Texture* Page::create(int access) const {
    SDL_Texture* made =
        SDL_CreateTexture(&Renderer::sdl(), SDL_PIXELFORMAT_ARGB8888, access, int(size.x), int(size.y));
    if (!made)
        throw Error("making a texture of " + std::to_string(int(size.x)) + " by " +
                    std::to_string(int(size.y)) + ": " + SDL_GetError());
    static const SDL_BlendMode premultiplied = SDL_ComposeCustomBlendMode(
        SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
        SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    SDL_SetTextureBlendMode(made, premultiplied);
    return made;
}

SDL_Texture* Page::texture() {
    if (loaded && generation == Renderer::generation()) return loaded;
    loaded = white = nullptr;
    generation = Renderer::generation();
    loaded = create(use == DrawnInto ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC);
    if (file.empty()) {
        if (!own.argb.empty()) upload(own);
        return loaded;
    }
    prepare();
    try {
        upload(coming.get());
    } catch (const std::exception& e) {  // its pictures are missing; the game goes on
        logWarning(e.what());
        upload(Pixels(int(size.x), int(size.y)));
    }
    return loaded;
}

void Page::upload(const Pixels& all) {
    if (Vec2{float(all.width), float(all.height)} != size)
        throw Error(file + " has another size than its list says");
    SDL_UpdateTexture(loaded, nullptr, all.argb.data(), all.width * 4);
    Renderer::shrinksWell(*loaded);
}

void Page::write(int x, int y, const Pixels& part) {
    SDL_Rect where{x, y, part.width, part.height};
    SDL_UpdateTexture(texture(), &where, part.argb.data(), part.width * 4);
}

// White, and then as transparent as the page.
SDL_Texture* Page::silhouette() {
    SDL_Texture* shapes = texture();
    if (white) return white;
    white = create(SDL_TEXTUREACCESS_TARGET);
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
    SDL_RenderFlush(renderer);
    Renderer::shrinksWell(*white);
    return white;
}
