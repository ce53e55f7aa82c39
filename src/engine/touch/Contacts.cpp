#include "engine/touch/Contacts.h"

#include <SDL.h>

#include <algorithm>
#include <set>
#include <utility>

#include "engine/base/Frame.h"
#include "engine/draw/Window.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/Pointer.h"

namespace {

std::vector<Contact> touching, mouse;
std::vector<SDL_FingerID> fingerIds;  // SDL's, by Contact::id; `nobody` where that is free
std::vector<SDL_Event> waiting;       // for the next frame
Vec2 turned;
bool hasFocus = true;
double lastTouched = -1e9;  // long ago

constexpr SDL_FingerID nobody = -1, theMouse = -2;

bool isFinger(const SDL_Event& event) {
    return event.type == SDL_FINGERDOWN || event.type == SDL_FINGERMOTION || event.type == SDL_FINGERUP;
}
// Whether the event ends all touches: the window won't be told how they end, or, after a change of its size,
// something else lies under them.
bool breaksOff(const SDL_Event& event) {
    if (event.type == SDL_APP_WILLENTERBACKGROUND) return true;
    return event.type == SDL_WINDOWEVENT && (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST ||
                                             event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED);
}
bool isMouse(const SDL_Event& event) {
    return event.type == SDL_MOUSEMOTION || event.type == SDL_MOUSEBUTTONDOWN ||
           event.type == SDL_MOUSEBUTTONUP;
}

Contact* fingerOf(const SDL_Event& event) {
    auto id = std::find(fingerIds.begin(), fingerIds.end(), event.tfinger.fingerId);
    if (id != fingerIds.end()) {
        int number = int(id - fingerIds.begin());
        return &*std::find_if(touching.begin(), touching.end(),
                              [&](auto& each) { return each.id == number; });
    }
    if (event.type != SDL_FINGERDOWN) return nullptr;  // a finger from before `letGo` or the start
    id = std::find(fingerIds.begin(), fingerIds.end(), nobody);
    if (id == fingerIds.end()) id = fingerIds.insert(id, nobody);
    *id = event.tfinger.fingerId;
    return &touching.emplace_back(Contact{.id = int(id - fingerIds.begin())});
}

Contact* buttonOf(const SDL_Event& event) {
    if (mouse.empty()) mouse = {{.id = -1}, {.id = -2}, {.id = -3}};
    if (event.type == SDL_MOUSEMOTION || event.button.button == SDL_BUTTON_LEFT) return &mouse[0];
    if (event.button.button == SDL_BUTTON_RIGHT) return &mouse[1];
    return event.button.button == SDL_BUTTON_MIDDLE ? &mouse[2] : nullptr;
}

Vec2 placeOf(const SDL_Event& event) {
    if (event.type == SDL_MOUSEMOTION)
        return Window::toLogical({float(event.motion.x), float(event.motion.y)});
    if (isMouse(event)) return Window::toLogical({float(event.button.x), float(event.button.y)});
    return Window::toLogical(Window::size() * Vec2{event.tfinger.x, event.tfinger.y});
}

// Returns false if the event has to wait for the next frame: this one already has a press or release of the
// same contact, which the event would move or repeat.
bool take(const SDL_Event& event) {
    bool anyLeft = std::any_of(touching.begin(), touching.end(), [](auto& each) { return each.released; });
    // The new finger may have the id of the one that has left.
    if (event.type == SDL_FINGERDOWN && anyLeft) return false;
    Contact* contact = isFinger(event) ? fingerOf(event) : buttonOf(event);
    if (!contact) return true;
    Vec2 to = placeOf(event);
    bool down = event.type == SDL_FINGERDOWN || event.type == SDL_MOUSEBUTTONDOWN;
    bool up = event.type == SDL_FINGERUP || event.type == SDL_MOUSEBUTTONUP;
    if (contact->released || (contact->pressed && (down || to != contact->position))) return false;
    if (isMouse(event))
        for (Contact& button : mouse) button.position = to;
    contact->position = to;
    if (down) contact->pressed = contact->held = true;
    if (up) contact->released = std::exchange(contact->held, false);
    return true;
}

void forgetGone() {
    for (Contact& each : touching)
        if (each.released) fingerIds[std::size_t(each.id)] = nobody;
    std::erase_if(touching, [](const Contact& each) { return each.released; });
    for (auto* all : {&touching, &mouse})
        for (Contact& each : *all) each.pressed = each.released = false;
}

void letGo() {
    touching.clear();
    fingerIds.clear();
    for (Contact& button : mouse) button.pressed = button.released = button.held = false;
}

}  // namespace

void Contacts::read() {
    forgetGone();
    turned = {};
    std::vector<SDL_Event> events = std::move(waiting);
    waiting.clear();
    events.insert(events.end(), PlatformEvents::all().begin(), PlatformEvents::all().end());
    std::set<SDL_FingerID> late;  // those with earlier events that wait
    for (const SDL_Event& event : events) {
        if (event.type == SDL_MOUSEWHEEL) turned += {event.wheel.preciseX, event.wheel.preciseY};
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
            hasFocus = true;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
            hasFocus = false;
        if (breaksOff(event)) {
            letGo();
            waiting.clear();
            late.clear();
        }
        if (!isFinger(event) && !isMouse(event)) continue;
        SDL_FingerID who = isFinger(event) ? event.tfinger.fingerId : theMouse;
        if (late.count(who) || !take(event)) {
            late.insert(who);
            waiting.push_back(event);
        }
    }
    if (touchCount()) lastTouched = frame.realTime;
}

const std::vector<Contact>& Contacts::fingers() { return touching; }
const std::vector<Contact>& Contacts::buttons() { return mouse; }
Vec2 Contacts::wheel() { return turned; }
bool Contacts::focused() { return hasFocus; }

int touchCount() {
    if (!touching.empty()) return int(touching.size());
    return !mouse.empty() && (mouse[0].held || mouse[0].released);
}
double secondsUntouched() { return frame.realTime - lastTouched; }
