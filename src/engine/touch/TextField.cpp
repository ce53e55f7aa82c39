#include "engine/touch/TextField.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

#include "engine/base/Characters.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Text.h"
#include "engine/draw/Window.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/TouchInput.h"

COMPONENT(TextField, Touchable)
FIELDS(TextField, shows, hint, cursor, value, caret, limit, interactable, onChange, onSelect, onDeselect,
       onEnd)

static constexpr double blinkSeconds = 0.5;
static int endedByKey = -1;  // the frame in which a key last ended a text input

void TextField::focus(bool on) {
    TouchInput& input = TouchInput::current();
    if (on || focused()) input.select(on ? Handle<Object>(object) : nullptr);
}
bool TextField::focused() const { return TouchInput::current().selected().get() == &object; }
bool TextField::isAnyFocused() {
    if (endedByKey == frame.count) return true;
    auto selected = TouchInput::current().selected();
    return selected && selected->get<TextField>();
}

bool TextField::Takes(Kind kind) const {
    return kind == Click || kind == Select || kind == Deselect || kind == UpdateSelected ||
           Touchable::Takes(kind);
}

void TextField::OnTouch(Kind kind, Pointer& pointer) {
    if (kind == Click && interactable) {
        focus();
        placeCaret(pointer);
    }
    if (kind == Select) begin();
    if (kind == Deselect) end();
    if (kind == UpdateSelected && writing) hear();
    Touchable::OnTouch(kind, pointer);
}

void TextField::OnEnabled() { show(); }
void TextField::OnLateUpdate() { show(); }
void TextField::OnDisabled() {
    if (writing) focus(false);
    if (writing) end();  // a hidden object isn't sent Deselect
}

void TextField::begin() {
    if (writing) return;
    writing = true;
    before = value;
    caret = characterCount(value);
    shownSince = frame.realTime;
    SDL_StartTextInput();
    onSelect.raise(value);
}

void TextField::end() {
    if (!writing) return;
    writing = false;
    insert(std::exchange(composed, ""));  // the player has seen it as written
    SDL_StopTextInput();
    Handle<TextField> me = this;
    onEnd.raise(value);
    if (me) onDeselect.raise(value);
}

// ---- the keyboard
void TextField::hear() {
    Handle<TextField> me = this;
    for (const SDL_Event& event : PlatformEvents::all()) {
        if (!me || !writing) return;
        if (event.type == SDL_TEXTINPUT) {
            composed.clear();
            insert(event.text.text);
        } else if (event.type == SDL_TEXTEDITING) {
            composed = event.edit.text;
        } else if (event.type == SDL_TEXTEDITING_EXT) {  // a longer one
            composed = event.editExt.text;
        } else if (event.type == SDL_KEYDOWN && composed.empty()) {
            press(event.key.keysym.sym, event.key.keysym.mod & (KMOD_CTRL | KMOD_GUI));
        }
    }
}

void TextField::press(int key, bool withControl) {
    shownSince = frame.realTime;
    int count = characterCount(value);
    caret = std::clamp(caret, 0, count);
    switch (key) {
        case SDLK_BACKSPACE: return remove(caret - 1, 1);
        case SDLK_DELETE: return remove(caret, 1);
        case SDLK_LEFT: caret = std::max(caret - 1, 0); return;
        case SDLK_RIGHT: caret = std::min(caret + 1, count); return;
        case SDLK_HOME: caret = 0; return;
        case SDLK_END: caret = count; return;
        case SDLK_ESCAPE:
            if (std::exchange(value, before) != before) onChange.raise(value);
            [[fallthrough]];
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
        case SDLK_AC_BACK: endedByKey = frame.count; return focus(false);
        case SDLK_v:
            if (withControl) {
                std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
                insert(copied ? copied.get() : "");
            }
            return;
        default: return;
    }
}

// Characters that nobody sees, such as those that control the direction of the text.
static bool isUnseen(char32_t c) {
    return c < ' ' || (c >= 0x7f && c < 0xa0) || c == 0xad || (c >= 0x200b && c <= 0x200f) ||
           (c >= 0x2028 && c <= 0x202e) || (c >= 0x2060 && c <= 0x206f) || (c >= 0xfe00 && c <= 0xfe0f) ||
           c == 0xfeff;
}
bool TextField::takes(char32_t character) const {
    return !isUnseen(character) && (!shows || shows->canShow(character)) && (!accepts || accepts(character));
}

void TextField::insert(const std::string& text) {
    std::string fits;
    int room = limit > 0 ? limit - characterCount(value) : int(text.size());
    for (std::size_t at = 0; at < text.size() && room > 0;) {
        std::size_t from = at;
        char32_t character = characterAt(text, at);
        if (!takes(character)) continue;
        fits += text.substr(from, at - from);
        --room;
    }
    if (fits.empty()) return;
    value.insert(byteOf(value, caret), fits);
    caret = std::min(caret, characterCount(value)) + characterCount(fits);
    onChange.raise(value);
}

void TextField::remove(int from, int count) {
    std::size_t begin = byteOf(value, from), end = byteOf(value, from + count);
    if (from < 0 || begin == end) return;
    value.erase(begin, end - begin);
    caret = from;
    onChange.raise(value);
}

// ---- what it looks like
void TextField::placeCaret(const Pointer& pointer) {
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    if (!camera || !shows) return;
    caret = shows->characterAt(shows->object.toOwn(camera->toWorld(pointer.position)));
}

void TextField::show() {
    bool empty = value.empty() && composed.empty();
    if (hint) hint->show(empty);
    if (cursor)
        cursor->show(writing && std::fmod(frame.realTime - shownSince, 2 * blinkSeconds) < blinkSeconds);
    if (!shows) return;
    shows->plain = true;
    std::string text = value;
    text.insert(byteOf(value, caret), composed);
    if (shows->text != text) shows->text = text;
    if (writing) showCursor();
}

void TextField::showCursor() {
    Vec2 at = shows->object.toWorld(shows->caretAt(caret + characterCount(composed)));
    if (cursor) cursor->moveWorld(at);
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    if (!camera || !Window::isOpen()) return;
    Vec2 corner = Window::fromLogical(camera->toScreen(at + Vec2{0, shows->size / 2}));
    Vec2 end = Window::fromLogical(camera->toScreen(at - Vec2{0, shows->size / 2}));
    SDL_Rect place{int(corner.x), int(corner.y), 1, int(end.y - corner.y)};
    SDL_SetTextInputRect(&place);  // the system shows its choices of characters there
}
