#include "Stage.h"

#include <unistd.h>

#include <filesystem>

#include "engine/base/File.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"

static const std::filesystem::path shots = SOURCE_DIR "/build/shots";

// One page: a red and a blue square beside each other, and a framed one whose border is 4 wide.
static void makePictures(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    std::string picture = "P6 64 32 255\n";
    for (int y = 0; y < 32; ++y)
        for (int x = 0; x < 64; ++x) {
            bool border = x < 36 || x >= 60 || y < 4 || y >= 28;
            const char* color = x < 16   ? "\xff\0\0"
                                : x < 32 ? "\0\0\xff"
                                : border ? "\0\x80\0"
                                         : "\xff\xff\0";
            picture.append(color, 3);
        }
    replaceFile(folder / "page.ppm", picture);
    replaceFile(folder / "pictures.json", R"({
        "pages": [{"file": "page.ppm", "width": 64, "height": 32, "bundle": ""}],
        "sprites": [
            {"name": "red", "page": 0, "x": 2, "y": 2, "w": 12, "h": 28, "width": 12, "height": 28,
             "drawnWidth": 12, "drawnHeight": 28},
            {"name": "blue", "page": 0, "x": 18, "y": 2, "w": 12, "h": 28, "width": 40, "height": 40,
             "offsetX": 20, "offsetY": 0, "drawnWidth": 20, "drawnHeight": 40},
            {"name": "frame", "page": 0, "x": 32, "y": 0, "w": 32, "h": 32, "width": 32, "height": 32,
             "drawnWidth": 32, "drawnHeight": 32, "left": 4, "right": 4, "top": 4, "bottom": 4}]})");
}

// Named after the process, so that this program can run several times at once.
const std::string Stage::pictures = shots / ("pictures." + std::to_string(getpid()));

void Stage::SetUpTestSuite() {
    makePictures(pictures);
    Window::open("test", 720, 1280, true);
    Pictures::open(pictures);
}
void Stage::TearDownTestSuite() {
    Window::close();
    std::filesystem::remove_all(pictures);
}
void Stage::SetUp() { camera = newObject("camera")->add<Camera>(); }
void Stage::TearDown() { Engine::endScene(); }

Handle<Object> Stage::put(const std::string& name, Vec2 at, Vec2 size, Handle<Object> on) {
    Handle<Object> made = newObject(name, on);
    made->position = at;
    made->size = size;
    return made;
}
void Stage::shoot(const std::string& name) {
    std::string file = shots / (name + ".png");
    Window::saveShot(file);
    shot = readPixels(file);
}
std::string Stage::at(Vec2 screen) const {
    std::size_t x = std::size_t(screen.x), y = std::size_t(shot.height) - 1 - std::size_t(screen.y);
    std::uint32_t pixel = shot.colors.at(y * std::size_t(shot.width) + x);
    std::string text;
    for (int shift : {0, 8, 16}) text += "0123456789abcdef"[std::min(((pixel >> shift & 255) + 8) / 16, 15u)];
    return text;
}
