#include "engine/robot/Hand.h"

#include <SDL.h>

#include <cmath>

#include "engine/base/Error.h"
#include "engine/draw/Window.h"
#include "engine/touch/PlatformEvents.h"

// Another window may be in front; a person would first come back to this one.
static void takeFocus() {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_GAINED;
    PlatformEvents::add(event);
}

static Vec2 inWindow(Vec2 logical) {
    Vec2 at = Window::fromLogical(logical);
    return {std::round(at.x), std::round(at.y)};
}

void Hand::moveMouse(Vec2 to) {
    SDL_Event event{};
    event.type = SDL_MOUSEMOTION;
    Vec2 at = inWindow(to);
    event.motion.x = int(at.x);
    event.motion.y = int(at.y);
    PlatformEvents::add(event);
}

void Hand::pressMouse(Vec2 where, bool down) {
    takeFocus();
    SDL_Event event{};
    event.type = down ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.state = down ? SDL_PRESSED : SDL_RELEASED;
    Vec2 at = inWindow(where);
    event.button.x = int(at.x);
    event.button.y = int(at.y);
    PlatformEvents::add(event);
}

void Hand::turnWheel(float steps) {
    SDL_Event event{};
    event.type = SDL_MOUSEWHEEL;
    event.wheel.y = int(steps);
    event.wheel.preciseY = steps;
    PlatformEvents::add(event);
}

void Hand::pressKey(const std::string& name) {
    SDL_Event event{};
    event.key.keysym.sym = SDL_GetKeyFromName(name == "back" ? "Backspace" : name.c_str());
    if (event.key.keysym.sym == SDLK_UNKNOWN) throw Error("there is no key " + name);
    takeFocus();
    for (Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
        event.type = type;
        event.key.state = type == SDL_KEYDOWN ? SDL_PRESSED : SDL_RELEASED;
        PlatformEvents::add(event);
    }
}

void Hand::type(const std::string& text) {
    takeFocus();
    for (std::size_t from = 0, to; from < text.size(); from = to) {  // an event holds a short text
        to = std::min(from + SDL_TEXTINPUTEVENT_TEXT_SIZE - 1, text.size());
        while (to < text.size() && (text[to] & 0xc0) == 0x80) --to;  // only whole characters
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        text.copy(event.text.text, to - from, from);
        PlatformEvents::add(event);
    }
}
