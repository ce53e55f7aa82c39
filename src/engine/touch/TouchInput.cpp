#include "engine/touch/TouchInput.h"

#include <algorithm>
#include <optional>

#include "engine/draw/Canvas.h"
#include "engine/draw/DrawnScene.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Button.h"
#include "engine/touch/Collider.h"
#include "engine/touch/Contacts.h"
#include "engine/touch/PlatformEvents.h"

COMPONENT(TouchInput, Component)
FIELDS(TouchInput, dragThreshold)

static constexpr double quickPress = 0.3;  // seconds between presses that count as one more click
static std::vector<Handle<TouchInput>> inputs;

static void runTouches() {
    PlatformEvents::collect();
    Contacts::read();
    TouchInput::current().Process();
}
static const EachFrame touches(FrameStep::Input, runTouches);

TouchInput& TouchInput::current() {
    std::erase_if(inputs, [](auto& each) { return !each; });
    if (inputs.empty()) {
        auto own = newObject("TouchInput");
        keepAcrossScenes(*own);
        own->add<TouchInput>();
    }
    return *inputs.back();
}
void TouchInput::OnEnabled() { inputs.push_back(this); }
void TouchInput::OnDisabled() {
    std::erase_if(inputs, [this](auto& each) { return each.get() == this; });
}

// ---- what lies where
static bool isTouchable(Component& component) {
    return Engine::in(component).live && Engine::is(Engine::in(component).type, typeOf<Touchable>);
}

static bool takes(Object& object, Touchable::Kind kind) {
    auto& all = Engine::in(object).components;
    return std::any_of(all.begin(), all.end(), [kind](Component* each) {
        return isTouchable(*each) && static_cast<Touchable*>(each)->Takes(kind);
    });
}

Handle<Object> takerOf(Touchable::Kind kind, Handle<Object> from) {
    while (from && !takes(*from, kind)) from = from->parent();
    return from;
}

Handle<Object> touchedAt(Vec2 screen) {
    if (auto drawing = DrawnScene::current().touchedAt(screen)) return drawing->object;
    return surfaceAt(screen);
}

// The part of an object that no clip cuts off, in the world. The rest of what is in a list may lie under the
// tabs and bars around it.
static Rect visiblePart(const Object& object) {
    Rect part = object.toWorld().around(object.rect());
    for (auto above = object.parent(); above; above = above->parent())
        if (auto canvas = above->get<Canvas>(); canvas && canvas->clip)
            part = part.intersection(above->toWorld().around(above->rect()));
    return part;
}

// How far a point is from what can be seen of a button; none if that is farther than a finger reaches.
static std::optional<float> distanceTo(const Object& button, Vec2 screen) {
    constexpr float FINGER = 72;
    Vec2 size = button.toWorld().around(button.rect()).size;
    Rect part = visiblePart(button);
    Vec2 way = DrawnScene::current().cameraOf(button)->toWorld(screen) - part.center(), beyond;
    for (auto axis : {&Vec2::x, &Vec2::y}) {
        beyond.*axis = std::max(std::abs(way.*axis) - part.size.*axis / 2, 0.f);
        if (beyond.*axis > std::max((FINGER - size.*axis) / 2, 0.f)) return {};
    }
    return beyond.length();
}

// Whether a button lies on `ground`, rather than beside or under it. Each may have a camera of its own.
static bool liesOn(const Object& button, const Handle<Object>& ground) {
    const DrawnScene& scene = DrawnScene::current();
    Vec2 middle = scene.cameraOf(button)->toScreen(visiblePart(button).center());
    if (takerOf(Touchable::Click, touchedAt(middle)).get() != &button) return false;
    Handle<Camera> camera = ground ? scene.cameraOf(*ground) : nullptr;
    return !camera || visiblePart(*ground).has(camera->toWorld(middle));
}

Handle<Object> meantAt(Vec2 screen) {
    Handle<Drawing> hit = DrawnScene::current().touchedAt(screen);
    if (!hit) return surfaceAt(screen);
    Handle<Object> ground = hit->object, meant = ground;
    while (ground && !takes(*ground, Touchable::Down) && !takes(*ground, Touchable::Click))
        ground = ground->parent();

    float nearest = 1e9f;
    for (float x : {-16.f, -8.f, 0.f, 8.f, 16.f})
        for (float y : {-16.f, -8.f, 0.f, 8.f, 16.f}) {
            Handle<Drawing> beside = DrawnScene::current().touchedAt(screen + Vec2{x, y});
            Handle<Object> button = beside ? takerOf(Touchable::Click, beside->object) : nullptr;
            if (!button || button == ground || !button->get<Button>() || !liesOn(*button, ground)) continue;
            std::optional<float> distance = distanceTo(*button, screen);
            if (!distance || *distance >= nearest) continue;
            nearest = *distance;
            meant = beside->object;
        }
    return meant;
}

// ---- sending
bool TouchInput::Allows(const Object&, Touchable::Kind) { return true; }

bool TouchInput::send(Handle<Object> to, Touchable::Kind kind, Pointer& pointer) {
    if (!to) return false;
    std::vector<Handle<Touchable>> takers;
    for (Component* each : Engine::in(*to).components)
        if (isTouchable(*each) && static_cast<Touchable*>(each)->Takes(kind))
            takers.push_back(static_cast<Touchable*>(each));
    for (auto& taker : takers)
        if (taker) Engine::guarded("a touch of " + to->name, [&] { taker->OnTouch(kind, pointer); });
    return !takers.empty();
}

Handle<Object> TouchInput::sendUp(Handle<Object> from, Touchable::Kind kind, Pointer& pointer) {
    Handle<Object> taker = takerOf(kind, from);
    send(taker, kind, pointer);
    return taker;
}

void TouchInput::select(Handle<Object> what) {
    if (chosen == what) return;
    Pointer nobody;
    Handle<Object> before = chosen;
    chosen = what;
    if (before) send(before, Touchable::Deselect, nobody);
    if (chosen == what && what) send(what, Touchable::Select, nobody);
}

// ---- each frame
Ref<Pointer> TouchInput::pointer(int id) const {
    for (auto& each : pointers)
        if (each->id == id) return each;
    return nullptr;
}

// Whether the pointer's touch has ended without a release: nothing holds it any more, or it is pressed anew.
static bool isBrokenOff(const Pointer& pointer) {
    const auto& all = pointer.id < 0 ? Contacts::buttons() : Contacts::fingers();
    auto contact = std::find_if(all.begin(), all.end(), [&](auto& each) { return each.id == pointer.id; });
    return contact == all.end() || contact->pressed || !(contact->held || contact->released);
}

// Ends a touch that was broken off: objects are sent Up, EndDrag and Exit, but no Click or Drop.
void TouchInput::letGo(Pointer& p) {
    p.mayClick = false;
    sendUpOfPress(p);
    p.pressed = p.hit = nullptr;
    if (p.dragging) endDrag(p);
    p.dragged = nullptr;
    if (p.id >= 0) enter(p, nullptr);
}

void TouchInput::letGoOfBrokenOff() {
    for (int i = pointers.size(); i-- > 0;) {
        Ref<Pointer> each = pointers[i];
        if (!isBrokenOff(*each)) continue;
        letGo(*each);
        if (each->id >= 0) pointers.removeAt(i);
    }
}

void TouchInput::Process() {
    letGoOfBrokenOff();
    if (!Contacts::focused()) return;
    Pointer nobody;
    if (chosen && Allows(*chosen, Touchable::UpdateSelected)) send(chosen, Touchable::UpdateSelected, nobody);
    if (Contacts::fingers().empty())
        processMouse();
    else
        processFingers();
}

// Updates a pointer from its contact. Until a finger has moved by dragThreshold, it counts as resting where
// it was pressed.
void TouchInput::meet(Pointer& pointer, const Contact& contact) {
    pointer.delta = contact.pressed ? Vec2{} : contact.position - pointer.position;
    pointer.position = contact.position;
    bool rests = (contact.held || contact.released) && !pointer.dragging &&
                 (contact.position - pointer.pressedAt).length() < dragThreshold;
    if (contact.pressed) pointer.resting = {};
    pointer.over = contact.pressed ? pointer.resting.meansAt(contact.position)
                   : rests         ? pointer.resting.meansAt(pointer.pressedAt)
                                   : touchedAt(contact.position);
}

void TouchInput::processFingers() {
    for (Contact finger : std::vector(Contacts::fingers())) {
        Ref<Pointer> it = pointer(finger.id);
        if (!it) {
            it = make<Pointer>();
            it->id = finger.id;
            it->position = finger.position;
            pointers.add(it);
        }
        meet(*it, finger);
        if (finger.pressed) OnPress(*it);
        if (finger.released) {
            OnRelease(*it);
            pointers.remove(it);
        } else {
            OnMove(*it);
        }
    }
}

void TouchInput::processMouse() {
    for (Contact button : std::vector(Contacts::buttons())) {
        Ref<Pointer> it = pointer(button.id);
        if (!it) {
            it = make<Pointer>();
            it->id = button.id;
            it->position = button.position;
            pointers.add(it);
        }
        if (button.id == -1) {
            meet(*it, button);
            underMouse = it->over;
        } else {  // the other buttons share the position of the left one
            Ref<Pointer> left = pointer(-1);
            it->position = left->position;
            it->delta = left->delta;
            it->over = left->over;
        }
        it->scroll = button.id == -1 ? Contacts::wheel() : Vec2{};
        if (button.pressed) OnPress(*it);
        if (button.released) OnRelease(*it);
        if (button.id == -1)
            OnMove(*it);
        else
            drag(*it);
    }
    Ref<Pointer> left = pointer(-1);
    if (!left || left->scroll == Vec2{}) return;
    auto scrolled = takerOf(Touchable::Scroll, left->over);
    if (scrolled && Allows(*scrolled, Touchable::Scroll)) send(scrolled, Touchable::Scroll, *left);
}

void TouchInput::OnPress(Pointer& p) {
    p.mayClick = p.waitsForThreshold = true;
    p.dragging = false;
    p.delta = {};
    p.pressedAt = p.position;
    if (chosen && takerOf(Touchable::Select, p.over) != chosen) select(nullptr);
    if (p.id >= 0) enter(p, p.over);

    Handle<Object> taker;
    if (p.over && Allows(*p.over, Touchable::Down)) taker = sendUp(p.over, Touchable::Down, p);
    p.pressed = taker ? taker : takerOf(Touchable::Click, p.over);
    p.isPressHeard = bool(taker);
    bool again = p.pressed && p.pressed == p.lastPressed && frame.realTime - p.pressedTime < quickPress;
    p.clicks = again ? p.clicks + 1 : 1;
    p.pressedTime = frame.realTime;
    p.hit = p.over;
    p.lastPressed = p.pressed;

    // A drag belongs to what lies exactly under the finger, while `over` may be a button beside it.
    p.dragged = takerOf(Touchable::Drag, touchedAt(p.position));
    if (p.dragged && Allows(*p.dragged, Touchable::StartDrag)) send(p.dragged, Touchable::StartDrag, p);
    if (p.mayClick) return;  // otherwise the press only stopped a gliding ScrollView
    sendUpOfPress(p);
    p.pressed = p.hit = nullptr;
}

// An object that was sent Down is also sent Up, even if Allows wouldn't permit that now.
void TouchInput::sendUpOfPress(Pointer& p) {
    if (p.pressed && (p.isPressHeard || Allows(*p.pressed, Touchable::Up))) send(p.pressed, Touchable::Up, p);
}

void TouchInput::OnRelease(Pointer& p) {
    sendUpOfPress(p);
    if (p.pressed && p.mayClick && p.pressed == takerOf(Touchable::Click, p.over)) {
        if (Allows(*p.pressed, Touchable::Click)) send(p.pressed, Touchable::Click, p);
    } else if (p.dragging && p.over && Allows(*p.over, Touchable::Drop)) {
        sendUp(p.over, Touchable::Drop, p);
    }
    p.mayClick = false;
    p.pressed = p.hit = nullptr;
    if (p.dragging) endDrag(p);
    p.dragged = nullptr;
    if (p.id < 0)
        enter(p, p.over);
    else if (p.entered.size() && p.entered[0] && Allows(*p.entered[0], Touchable::Exit))
        enter(p, nullptr);
}

void TouchInput::OnMove(Pointer& pointer) {
    enter(pointer, pointer.over);
    drag(pointer);
}

// Leaves what the pointer is no longer over, and enters what it has come to.
void TouchInput::enter(Pointer& pointer, Handle<Object> what) {
    if (pointer.entered.size() ? pointer.entered[0] == what && what : !what) return;
    auto in = [](const List<Handle<Object>>& all, const Handle<Object>& one) {
        for (auto& each : all)
            if (each == one) return true;
        return false;
    };
    List<Handle<Object>> before = pointer.entered, now;
    for (auto o = what; o; o = o->parent()) now.add(o);
    pointer.entered = now;
    for (auto& each : before)
        if (each && !in(now, each)) send(each, Touchable::Exit, pointer);
    for (auto& each : now)
        if (each && !in(before, each)) send(each, Touchable::Enter, pointer);
}

static bool refusesDrag(Object& object, Vec2 way) {
    auto& all = Engine::in(object).components;
    return std::any_of(all.begin(), all.end(), [way](Component* each) {
        return isTouchable(*each) && !static_cast<Touchable*>(each)->TakesDrag(way);
    });
}

// The nearest object that takes a drag in this direction.
static Handle<Object> draggedBy(const Pointer& p) {
    Handle<Object> taker = p.dragged;
    while (taker && refusesDrag(*taker, p.position - p.pressedAt))
        taker = takerOf(Touchable::Drag, taker->parent());
    return taker ? taker : p.dragged;
}

void TouchInput::drag(Pointer& p) {
    if (!p.dragged || p.delta == Vec2{}) return;
    if (!p.dragging && (!p.waitsForThreshold || (p.position - p.pressedAt).length() >= dragThreshold)) {
        p.dragging = true;
        p.mayClick = false;
        p.dragged = draggedBy(p);
        send(p.dragged, Touchable::BeginDrag, p);
    }
    if (!p.dragging) return;
    if (p.pressed != p.dragged) {  // a list that scrolls from a button takes the press away from it
        send(p.pressed, Touchable::Up, p);
        p.pressed = p.hit = nullptr;
    }
    send(p.dragged, Touchable::Drag, p);
}

void TouchInput::endDrag(Pointer& p) {
    if (p.dragged && Allows(*p.dragged, Touchable::EndDrag)) send(p.dragged, Touchable::EndDrag, p);
    p.dragging = false;
    p.dragged = nullptr;
}
