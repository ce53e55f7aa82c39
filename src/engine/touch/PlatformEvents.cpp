#include "engine/touch/PlatformEvents.h"

#include <set>
#include <utility>

#include "engine/draw/Window.h"

static std::vector<SDL_Event> events, added;
static std::set<SDL_Keycode> heldKeys;

void PlatformEvents::collect() {
    for (const SDL_Event& event : events)
        if (event.type == SDL_TEXTEDITING_EXT) SDL_free(event.editExt.text);
    events = std::exchange(added, {});
    for (SDL_Event event; SDL_PollEvent(&event);) events.push_back(event);
    for (const SDL_Event& event : events) {
        if (event.type == SDL_KEYDOWN) heldKeys.insert(event.key.keysym.sym);
        if (event.type == SDL_KEYUP) heldKeys.erase(event.key.keysym.sym);
    }
    if (!events.empty()) Window::pace.stir();
}

const std::vector<SDL_Event>& PlatformEvents::all() { return events; }
void PlatformEvents::add(const SDL_Event& event) { added.push_back(event); }
bool PlatformEvents::held(SDL_Keycode key) { return heldKeys.count(key); }
