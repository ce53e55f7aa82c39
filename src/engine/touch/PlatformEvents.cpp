#include "engine/touch/PlatformEvents.h"

#include <set>

#include "engine/draw/Window.h"

static std::vector<SDL_Event> events;
static std::set<SDL_Keycode> heldKeys;

void PlatformEvents::collect() {
    events.clear();
    for (SDL_Event event; SDL_PollEvent(&event);) {
        events.push_back(event);
        if (event.type == SDL_KEYDOWN) heldKeys.insert(event.key.keysym.sym);
        if (event.type == SDL_KEYUP) heldKeys.erase(event.key.keysym.sym);
    }
    if (!events.empty()) Window::pace.stir();
}

const std::vector<SDL_Event>& PlatformEvents::all() { return events; }
bool PlatformEvents::held(SDL_Keycode key) { return heldKeys.count(key); }
