#include "TouchStage.h"

#include <SDL.h>

#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/touch/PlatformEvents.h"

static constexpr const char* names[] = {"enter",  "exit",           "down",   "up",      "click",
                                        "start",  "begin",          "drag",   "enddrag", "drop",
                                        "scroll", "updateselected", "select", "deselect"};

void TouchStage::SetUpTestSuite() {
    Window::open("test", 720, 1280, true);
    Window::paintsFrames = false;  // only shots are painted
}
void TouchStage::TearDownTestSuite() { Window::close(); }
void TouchStage::SetUp() {
    camera = newObject("camera")->add<Camera>();
    frames();
}
void TouchStage::TearDown() {
    finger(SDL_FINGERUP, 0, {});
    finger(SDL_FINGERUP, 1, {});
    mouse(SDL_MOUSEBUTTONUP, {});
    frames(2);
    Engine::endScene();
}

Handle<Object> TouchStage::put(const std::string& name, Vec2 at, Vec2 size, Handle<Object> on) {
    Handle<Object> made = newObject(name, on);
    made->position = at;
    made->size = size;
    made->add<Image>();
    return made;
}

void TouchStage::listen(Handle<Object> object, std::initializer_list<Touchable::Kind> kinds) {
    auto touchable = object->add<Touchable>();
    for (auto kind : kinds)
        touchable->of(kind).add({object, [this, object, kind](Pointer&) {
                                     if (!heard.empty()) heard += ", ";
                                     heard += names[kind];
                                     heard += " " + object->name;
                                 }});
}

static Vec2 inWindow(Vec2 world) {
    Vec2 middle = screenSize() / 2;
    return {world.x + middle.x, middle.y - world.y};
}

void TouchStage::finger(unsigned kind, int id, Vec2 world) {
    SDL_Event event{};
    event.type = kind;
    event.tfinger.fingerId = 100 + id;
    Vec2 at = inWindow(world);
    event.tfinger.x = at.x / 720;
    event.tfinger.y = at.y / 1280;
    PlatformEvents::add(event);
}

void TouchStage::mouse(unsigned kind, Vec2 world) {
    SDL_Event event{};
    event.type = kind;
    Vec2 at = inWindow(world);
    if (kind == SDL_MOUSEMOTION) {
        event.motion.x = int(at.x);
        event.motion.y = int(at.y);
    } else {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = int(at.x);
        event.button.y = int(at.y);
    }
    PlatformEvents::add(event);
}

void TouchStage::tap(Vec2 world) {
    finger(SDL_FINGERDOWN, 0, world);
    frames(2);
    finger(SDL_FINGERUP, 0, world);
    frames();
}

void TouchStage::drag(Vec2 from, Vec2 to, int count) {
    finger(SDL_FINGERDOWN, 0, from);
    frames();
    for (int i = 1; i <= count; ++i) {
        finger(SDL_FINGERMOTION, 0, from + (to - from) * (float(i) / float(count)));
        frames();
    }
}

void TouchStage::frames(int count) {
    while (count--) Engine::runFrame(1 / 60.f);
}
