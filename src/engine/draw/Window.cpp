#include "engine/draw/Window.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

namespace {

constexpr float logicalWidth = 720;
constexpr float lowest = 1152, highest = 1800;  // logical heights; a window of another shape gets bars

int generation = 0;
struct Closer {
    void operator()(SDL_Window* w) const { SDL_DestroyWindow(w); }
    void operator()(SDL_Renderer* r) const {
        ++generation;  // all textures are destroyed with the renderer
        SDL_DestroyRenderer(r);
    }
    void operator()(SDL_Surface* s) const { SDL_FreeSurface(s); }
};
std::unique_ptr<SDL_Window, Closer> window;
std::unique_ptr<SDL_Renderer, Closer> renderer;

Vec2 pixelsOfWindow() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window.get(), &width, &height);
    return {float(width), float(height)};
}

[[noreturn]] void fail(const std::string& tried) { throw Error(tried + ": " + SDL_GetError()); }

// Only the OpenGL renderers have the blend modes that pictures need; SDL's software renderer lacks them.
void openRenderer(bool unseen) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    // Without a display, the processor does the drawing. The low precision meant for phones makes it slower.
    if (unseen) SDL_SetHint("SDL_RENDER_OPENGLES2_TEXCOORD_PRECISION", "undefined");
    for (const char* driver : {"opengles2", "opengl"}) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, driver);
        renderer.reset(SDL_CreateRenderer(window.get(), -1, unseen ? 0 : SDL_RENDERER_PRESENTVSYNC));
        if (renderer) return;
    }
    fail("starting to draw with OpenGL");
}

}  // namespace

void Window::open(const std::string& title, int width, int height, bool unseen) {
    close();
    if (unseen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        if (SDL_InitSubSystem(SDL_INIT_VIDEO))
            fail(unseen ? "drawing without a display" : "finding a display");
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // not needed, and copying is faster without it
        SDL_GL_LoadLibrary(nullptr);  // never unloaded, or the leak checker couldn't recognise its leaks
    }
    unsigned flags = unseen ? 0 : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width,
                                  height, flags | SDL_WINDOW_OPENGL));
    if (!window) fail("opening a window of " + std::to_string(width) + " by " + std::to_string(height));
    openRenderer(unseen);
}

void Window::close() {
    renderer.reset();
    window.reset();
}

void Window::showIcon(const std::string& file) {
    std::unique_ptr<SDL_Surface, Closer> icon(IMG_Load(file.c_str()));
    if (!icon) return logWarning("the window has no icon, " + file + ": " + IMG_GetError());
    SDL_SetWindowIcon(window.get(), icon.get());
}

void Window::hide() {
    if (window) SDL_HideWindow(window.get());
}

bool Window::isOpen() { return bool(window); }
bool Window::isInSight() {
    return window && !(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED));
}
bool Window::unseen() { return SDL_GetCurrentVideoDriver() == std::string("offscreen"); }

Vec2 Window::size() {
    int width = 1, height = 1;
    SDL_GetWindowSize(window.get(), &width, &height);
    return {float(width), float(height)};
}

Vec2 Window::toLogical(Vec2 point) {
    Vec2 pixel = point * (pixelsOfWindow().x / size().x);
    Rect screen = Renderer::screen();
    return Vec2{pixel.x - screen.min.x, screen.max().y - pixel.y} / Renderer::pixelsPerUnit();
}

Vec2 Window::fromLogical(Vec2 point) {
    Rect screen = Renderer::screen();
    Vec2 fromCorner = point * Renderer::pixelsPerUnit();
    return Vec2{screen.min.x + fromCorner.x, screen.max().y - fromCorner.y} * (size().x / pixelsOfWindow().x);
}

void Window::saveShot(const std::string& file) {
    DrawnScene::current().gather();
    DrawnScene::current().rehearse();  // texts are only sharp when drawn in the same place again
    DrawnScene::current().draw(true);
    Vec2 size = pixelsOfWindow();
    std::unique_ptr<SDL_Surface, Closer> shot(
        SDL_CreateRGBSurfaceWithFormat(0, int(size.x), int(size.y), 24, SDL_PIXELFORMAT_RGB24));
    if (!shot ||
        SDL_RenderReadPixels(renderer.get(), nullptr, SDL_PIXELFORMAT_RGB24, shot->pixels, shot->pitch))
        fail("reading the window's pixels");
    if (IMG_SavePNG(shot.get(), file.c_str())) fail("writing the screenshot " + file);
}

// ---- for the classes that draw
SDL_Renderer& Renderer::sdl() {
    if (!renderer) throw Error("there is no window to draw into");
    return *renderer;
}
int Renderer::generation() { return ::generation; }
void Renderer::present() { SDL_RenderPresent(&sdl()); }

void Renderer::setColor(const Color& c) {
    auto byteOf = [](float part) { return Uint8(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    SDL_SetRenderDrawColor(&sdl(), byteOf(c.r), byteOf(c.g), byteOf(c.b), byteOf(c.a));
}

void Window::drawSurround() {
    Renderer::setColor(surround);
    SDL_RenderClear(renderer.get());
    Vec2 all = pixelsOfWindow();
    Vec2 beside = all - Renderer::screen().size;
    if (beside.x + beside.y < 1) return;
    constexpr int STRIPES = 20;  // from top to bottom
    float width = all.y / (2 * STRIPES);
    std::vector<SDL_FRect> stripes;
    for (float y = width / 2; y < all.y; y += 2 * width) stripes.push_back({0, y, all.x, width});
    for (float x = width / 2; x < all.x; x += 2 * width) stripes.push_back({x, 0, width, all.y});
    SDL_SetRenderDrawBlendMode(renderer.get(), SDL_BLENDMODE_BLEND);
    Renderer::setColor(surroundStripes);
    SDL_RenderFillRectsF(renderer.get(), stripes.data(), int(stripes.size()));
}

static float logicalHeight() {
    Vec2 all = pixelsOfWindow();
    return std::clamp(logicalWidth * all.y / all.x, lowest, highest);
}

Rect Renderer::screen() {
    Vec2 all = pixelsOfWindow();
    float aspect = logicalHeight() / logicalWidth;
    Vec2 size{std::min(all.x, all.y / aspect), std::min(all.y, all.x * aspect)};
    return {(all - size) / 2, size};
}
float Renderer::pixelsPerUnit() { return screen().size.x / logicalWidth; }

// ---- the functions of Screen.h
// Not computed from Renderer::screen(): with its rounding errors, the width might not be exactly 720 units.
Vec2 screenSize() { return {logicalWidth, renderer ? logicalHeight() : 1280}; }
Rect safeArea() {
    Vec2 size = screenSize();
    return {{0, Window::homeBar}, {size.x, size.y - Window::homeBar - Window::notch}};
}
