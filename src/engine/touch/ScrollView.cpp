#include "engine/touch/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/DrawnScene.h"
#include "engine/touch/TouchInput.h"

COMPONENT(ScrollView, Touchable)
FIELDS(ScrollView, edge, content, view, horizontal, vertical, inertia, deceleration, wheelStep, softEdge,
       onScroll)
NAMES(ScrollView::Edge, Free, Elastic, Clamped)

static constexpr float Vec2::*axes[] = {&Vec2::x, &Vec2::y};
static constexpr float tooLittle = 0.01f;     // differences too small to see, or mere rounding errors
static constexpr float springSeconds = 0.1f;  // how slowly a spring pulls the content back to an edge
static constexpr float stillSpeed = 1;

ScrollView::Place ScrollView::place() const {
    const Object& window = view ? *view : object;
    Place it{content->position, {}, window.rect()};
    Rect own = content->rect();
    if (content->parent().get() == &window && content->angle == 0)
        it.content = {content->local() + own.min * content->scale, own.size * content->scale};
    else
        it.content = window.toWorld().inverse().around(content->toWorld().around(own));
    for (auto axis : axes) {
        float missing = it.view.size.*axis - it.content.size.*axis;
        if (missing <= 0) continue;
        it.content.min.*axis -= missing * content->pivot.*axis;
        it.content.size.*axis += missing;
    }
    return it;
}

// How far the content, once it has moved by `after`, would have to go back to leave no gap at an edge of the
// view.
Vec2 ScrollView::wayBack(const Place& now, Vec2 after) const {
    if (edge == Edge::Free) return {};
    Vec2 low = now.view.min - now.content.min - after, high = now.view.max() - now.content.max() - after;
    Vec2 way;
    if (horizontal) way.x = low.x < 0 ? low.x : std::max(high.x, 0.f);
    if (vertical) way.y = high.y > 0 ? high.y : std::min(low.y, 0.f);
    for (auto axis : axes)
        if (std::abs(way.*axis) < tooLittle) way.*axis = 0;
    return way;
}

void ScrollView::moveBy(Vec2 way) {
    if (horizontal) content->position.x += way.x;
    if (vertical) content->position.y += way.y;
}

Vec2 ScrollView::progress() const {
    if (!content) return {0, 1};
    Place now = place();
    Vec2 part{0, 1};
    for (auto axis : axes) {
        float room = now.content.size.*axis - now.view.size.*axis;
        if (room > tooLittle) part.*axis = (now.view.min.*axis - now.content.min.*axis) / room;
    }
    return part;
}

void ScrollView::setProgress(Vec2 to) {
    if (!content) return;
    Place now = place();
    content->position += (now.view.min - now.content.min) - (now.content.size - now.view.size) * to;
}

void ScrollView::showInMiddle(const Object& what) {
    if (auto layout = content->get<AutoLayout>()) layout->layout();
    stop();
    const Object& window = view ? *view : object;
    Vec2 way = window.rect().center() - window.toOwn(what.center());
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    moveBy(way + wayBack(place(), way));
}

void ScrollView::changeInPlace(const Func<void()>& change) {
    const Object& window = view ? *view : object;
    auto topOf = [&window](const Object& o) { return window.toOwn(o.toWorld(o.rect().max())).y; };
    float top = window.rect().max().y;
    bool isAtTop = topOf(*content) < top + tooLittle;  // there, the player also sees what comes in above
    Handle<Object> seen = content->children().find(
        [&](const Handle<Object>& child) { return child->shown() && topOf(*child) <= top; });
    float before = seen ? topOf(*seen) : 0;
    change();
    if (auto layout = content->get<AutoLayout>()) layout->layout();
    if (seen && seen->shown() && !isAtTop) moveBy({0, before - topOf(*seen)});
    moveBy(wayBack(place(), {}));
}

// Fades the content only at edges behind which more of it is hidden.
void ScrollView::softenEdges(const Place& now) const {
    auto canvas = (view ? *view : object).get<Canvas>();
    if (!canvas || !canvas->clip) return;
    Vec2 low = now.view.min - now.content.min, high = now.content.max() - now.view.max();
    auto soft = [this](float hiddenPart) { return std::clamp(hiddenPart, 0.f, softEdge); };
    canvas->soft = {soft(low.x), soft(high.y), soft(high.x), soft(low.y)};
}

void ScrollView::stop() {
    holder = nobody;
    velocity = {};
}
void ScrollView::OnDisabled() { stop(); }

// ---- the finger
bool ScrollView::Takes(Kind kind) const {
    return kind == StartDrag || kind == BeginDrag || kind == Drag || kind == EndDrag || kind == Scroll ||
           Touchable::Takes(kind);
}

void ScrollView::OnTouch(Kind kind, Pointer& pointer) {
    if (content) {
        if (kind == StartDrag && !dragging()) halt(pointer);
        if (kind == BeginDrag && !dragging()) grab(pointer);
        if (kind == Drag && holder == pointer.id) follow(pointer);
        if (kind == EndDrag && holder == pointer.id) holder = nobody;
        if (kind == Scroll) {
            Vec2 way = pointer.scroll * -wheelStep;
            if (!vertical && way.x == 0) way.x = -way.y;  // turning the wheel down leads to the right
            moveBy(edge == Edge::Free ? way : way + wayBack(place(), way));
        }
    }
    Touchable::OnTouch(kind, pointer);
}

static Vec2 inWorld(const Object& object, const Pointer& pointer) {
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    return camera ? camera->toWorld(pointer.position) : pointer.position;
}

// A finger that stops a quick glide doesn't click what happens to pass under it.
void ScrollView::halt(Pointer& pointer) {
    constexpr float TOO_QUICK_TO_AIM = 200;
    if (velocity.length() > TOO_QUICK_TO_AIM) pointer.mayClick = false;
    velocity = {};
}

void ScrollView::grab(const Pointer& pointer) {
    holder = pointer.id;
    pointerAt = inWorld(object, pointer);
    wanted = put = content->position;
}

void ScrollView::follow(const Pointer& pointer) {
    const Object& window = view ? *view : object;
    Vec2 now = inWorld(object, pointer);
    wanted += window.toOwn(now) - window.toOwn(pointerAt);
    wanted += content->position - put;  // how far code has moved the content since the last call
    pointerAt = now;

    Place here = place();
    Vec2 way = wanted - content->position, back = wayBack(here, way);
    if (edge == Edge::Elastic)  // the content follows less and less, never by more than the view's size
        for (auto axis : axes) {
            float size = here.view.size.*axis, beyond = std::abs(back.*axis);
            if (beyond > 0 && size > 0)
                back.*axis -= std::copysign((1 - 1 / (beyond * 0.55f / size + 1)) * size, back.*axis);
        }
    moveBy(way + back);
    put = content->position;
}

// ---- each frame
void ScrollView::OnLateUpdate() {
    if (!content) return;
    if (dragging()) {
        Ref<Pointer> pointer = TouchInput::current().pointer(holder);
        if (!pointer || !pointer->dragging || pointer->dragged.get() != &object) holder = nobody;
    }
    if (frame.seconds > 0) {
        if (!dragging())
            glide(frame.seconds);
        else if (inertia && hasTold)
            velocity += ((content->position - told.position) / frame.seconds - velocity) *
                        std::min(frame.seconds * 10, 1.f);
    }
    Place now = place();
    if (softEdge > 0) softenEdges(now);
    if (hasTold && now == told) return;
    bool changed = hasTold;
    told = now;
    hasTold = true;
    if (changed) onScroll.raise(progress());
}

void ScrollView::glide(float seconds) {
    Place now = place();
    Vec2 back = wayBack(now, {}), way;
    if (back == Vec2{} && velocity == Vec2{}) return;
    for (auto axis : axes) {
        float &speed = velocity.*axis, gap = back.*axis;
        if (edge == Edge::Elastic && gap != 0) {  // a critically damped spring
            float stiffness = 2 / springSeconds, fade = std::exp(-stiffness * seconds);
            float pull = speed - stiffness * gap;
            way.*axis = gap + (pull * seconds - gap) * fade;
            speed = (speed - stiffness * pull * seconds) * fade;
            if (std::abs(speed) < stillSpeed) {
                way.*axis = gap;
                speed = 0;
            }
        } else {
            speed = inertia ? speed * std::pow(deceleration, seconds) : 0;
            if (std::abs(speed) < stillSpeed) speed = 0;
            way.*axis = speed * seconds;
        }
    }
    if (edge == Edge::Clamped) way = way + wayBack(now, way);
    moveBy(way);
}
