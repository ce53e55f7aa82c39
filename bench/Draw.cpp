#include <SDL.h>
#include <benchmark/benchmark.h>

#include <random>
#include <vector>

#include "engine/draw/AnimationSet.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Image.h"
#include "engine/draw/Page.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

// Measures drawing alone. Without a graphics processor, Mesa's software renderer takes most of the time: the
// engine's own share is the difference between DrawSprites and DrawSpritesBare.

namespace {

constexpr int count = 3000;
const char* const pictures[] = {"icon_flower", "deco_2000100", "icon_house",
                                "coin",        "card_1",       "button_green"};

void prepare() {
    Engine::endScene();
    if (!Window::isOpen()) {
        Window::open("bench", 720, 1280, true);
        Pictures::open(CONTENT_DIR "/pictures");
        openAnimations(SOURCE_DIR "/content/animations");
    }
}

Vec2 somewhere() {
    static std::mt19937 random(1);
    return {float(random() % 680) - 340, float(random() % 1240) - 620};
}

void finishDrawing() {
    Uint32 pixel;
    SDL_Rect one{0, 0, 1, 1};
    SDL_RenderReadPixels(&Renderer::sdl(), &one, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
}
void drawOnce() {
    DrawnScene::current().gather();
    DrawnScene::current().draw(true);
    finishDrawing();
}

void fillWithSprites(float size) {
    prepare();
    newObject("camera")->add<Camera>();
    for (int i = 0; i < count; ++i) {
        auto object = newObject("sprite");
        object->position = somewhere();
        object->size = {size, size};
        object->add<Image>()->sprite = findSprite(pictures[i % std::size(pictures)]);
    }
}

}  // namespace

static void DrawSprites(benchmark::State& state) {
    fillWithSprites(float(state.range(0)));
    drawOnce();
    for (auto _ : state) drawOnce();
}
BENCHMARK(DrawSprites)->Arg(16)->Arg(48)->Unit(benchmark::kMillisecond);

// Draws the same quads as DrawSprites with SDL alone; they are computed beforehand.
static void DrawSpritesBare(benchmark::State& state) {
    fillWithSprites(float(state.range(0)));
    struct Batch {
        SDL_Texture* texture;
        std::vector<SDL_Vertex> vertices;
        std::vector<int> indices;
    };
    std::vector<Batch> batches;
    for (auto& image : Engine::root().all<Image>()) {
        const Sprite& sprite = *image->sprite;
        SDL_Texture* texture = sprite.page->texture();
        if (batches.empty() || batches.back().texture != texture) batches.push_back({texture, {}, {}});
        Batch& batch = batches.back();
        int first = int(batch.vertices.size());
        Vec2 scale = image->object.size * Vec2{1 / sprite.size.x, 1 / sprite.size.y};
        Vec2 corner = image->object.toWorld(image->object.rect().min) + sprite.drawn.min * scale;
        for (Vec2 part : {Vec2{0, 0}, Vec2{1, 0}, Vec2{1, 1}, Vec2{0, 1}}) {
            Vec2 at = corner + sprite.drawn.size * scale * part;
            Vec2 on = sprite.pixels.min + sprite.pixels.size * Vec2{part.x, 1 - part.y};
            batch.vertices.push_back({{360 + at.x, 640 - at.y},
                                      {255, 255, 255, 255},
                                      {on.x / sprite.page->size.x, on.y / sprite.page->size.y}});
        }
        for (int i : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(first + i);
    }
    for (auto _ : state) {
        SDL_SetRenderDrawColor(&Renderer::sdl(), 0, 0, 0, 255);
        SDL_RenderClear(&Renderer::sdl());
        for (const Batch& b : batches)
            SDL_RenderGeometry(&Renderer::sdl(), b.texture, b.vertices.data(), int(b.vertices.size()),
                               b.indices.data(), int(b.indices.size()));
        finishDrawing();
    }
}
BENCHMARK(DrawSpritesBare)->Arg(16)->Arg(48)->Unit(benchmark::kMillisecond);

// A farm of 3,000 decos, 300 of them characters that walk, seen from far away: whole frames, and without the
// painting.
static void Farm(benchmark::State& state) {
    prepare();
    newObject("camera")->add<Camera>()->halfHeight = 1500;
    auto farm = newObject("farm");
    for (int i = 0; i < count; ++i) {
        auto deco = newObject("deco", farm);
        deco->position = somewhere() * 2;
        auto canvas = deco->add<Canvas>();
        canvas->sortingLayer = SortingLayer::DecoLayer;
        canvas->order = -int(deco->position.y);
        auto look = newObject("look", deco);
        if (i % 10) {
            look->size = {96, 96};
            look->add<Image>()->sprite = findSprite(pictures[i % std::size(pictures)]);
            continue;
        }
        auto animation = look->add<SpriteAnimation>();
        animation->animations = findAnimations("bramblo");
        animation->play("walk");
    }
    Window::paintsFrames = state.range(0);
    Engine::runFrame(1 / 60.f);
    for (auto _ : state) {
        farm->child(0)->get<Canvas>()->order ^= 1;  // as when characters walk past each other
        Engine::runFrame(1 / 60.f);
        if (Window::paintsFrames) finishDrawing();
    }
    Window::paintsFrames = true;
}
BENCHMARK(Farm)->ArgName("painted")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);
