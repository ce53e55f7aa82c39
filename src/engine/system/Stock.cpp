#include <algorithm>
#include <cmath>
#include <map>

#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Tween.h"
#include "engine/system/SoundSource.h"
#include "engine/touch/Button.h"
#include "engine/touch/Collider.h"
#include "engine/touch/ScrollView.h"
#include "engine/touch/TouchInput.h"

struct AnimationSet {
    Map<std::string, float> seconds;
};
FIELDS(AnimationSet, seconds)
COMPONENT(SpriteAnimation, Drawing)
FIELDS(SpriteAnimation, animations, speed, onEnd)
COMPONENT(Touchable, Component)
FIELDS(Touchable, enter, exit, down, up, click, startDrag, beginDrag, drag, endDrag, drop)
COMPONENT(Button, Touchable)
FIELDS(Button, interactable, image, pressedSprite, disabledSprite, onClick)
COMPONENT(Collider, Component)
FIELDS(Collider, onMeet)
COMPONENT(TouchInput, Component)
COMPONENT(SoundSource, Component)
FIELDS(SoundSource, volume, loop)

// ---- touches
bool Touchable::takes(Touchable::Kind kind) const {
    const Event<Pointer&>* all[] = {&enter,     &exit,     &down,    &up,     &click,  &startDrag,
                                    &beginDrag, &drag,     &endDrag, &drop,   &scroll, &updateSelected,
                                    &select,    &deselect, &move,    &submit, &cancel};
    return all[int(kind)]->heard();
}
void Touchable::OnTouch(Touchable::Kind kind, Pointer& pointer) {
    const Event<Pointer&>* all[] = {&enter,     &exit,     &down,    &up,     &click,  &startDrag,
                                    &beginDrag, &drag,     &endDrag, &drop,   &scroll, &updateSelected,
                                    &select,    &deselect, &move,    &submit, &cancel};
    all[int(kind)]->raise(pointer);
}
bool Button::takes(Touchable::Kind kind) const {
    return kind == Touchable::Click || kind == Touchable::Down || Touchable::takes(kind);
}
void Button::OnTouch(Touchable::Kind kind, Pointer& pointer) {
    Touchable::OnTouch(kind, pointer);
    if (kind == Touchable::Click && interactable) onClick.raise();
}
void TouchInput::Process() {}
void TouchInput::OnPress(Pointer&) {}
void TouchInput::OnRelease(Pointer&) {}
void TouchInput::OnMove(Pointer&) {}
Handle<Object> TouchInput::sendUp(Handle<Object> from, Touchable::Kind kind, Pointer& pointer) {
    for (auto o = from; o; o = o->parent())
        if (auto t = o->get<Touchable>(); t && t->takes(kind)) {
            t->OnTouch(kind, pointer);
            return o;
        }
    return nullptr;
}

// ---- sprite animations
struct Playing {
    std::string name;
    double until = 0;
    bool endless = false;
};
static std::map<const SpriteAnimation*, Playing> plays;
bool SpriteAnimation::has(const std::string& name) const {
    return animations && animations->seconds.has(name);
}
Wait SpriteAnimation::play(const std::string& name, int times) {
    logInfo("  " + std::to_string(frame.time).substr(0, 5) + " plays " + name);
    plays[this] = {name, frame.time + (has(name) ? animations->seconds[name] : 0.5) * std::max(times, 1),
                   times == 0};
    Handle<SpriteAnimation> me = this;
    return {[me] { return !me || !me->playing(); }};
}
void SpriteAnimation::stop() { plays.erase(this); }
bool SpriteAnimation::playing() const {
    auto it = plays.find(this);
    return it != plays.end() && (it->second.endless || frame.time < it->second.until);
}

// ---- tweens
struct Step {
    AnyHandle target;
    float* value;
    float to[4], from[4];
    int floats;
    float seconds, at;
    Ease ease = Ease::Default;
    Func<void(float)> run;
    Action<> call;
    bool begun = false, done = false;
};
struct Line1 {
    std::vector<Step> steps;
    float end = 0, time = 0;
    int times = 1;
    bool thereAndBack = false, paused = false;
    enum { Running, Finished, Stopped } state = Running;
    Ease all = Ease::Linear;
};
static std::vector<AnyRef> tweens;
static Line1& line(const AnyRef& r) { return *static_cast<Line1*>(r.raw()); }
float eased(Ease ease, float t) {
    switch (ease) {
        case Ease::Linear: return t;
        case Ease::InQuad: return t * t;
        case Ease::OutCubic: return 1 - std::pow(1 - t, 3.f);
        default: return 1 - (1 - t) * (1 - t);
    }
}
Tween tween() {
    Tween t;
    t.state = AnyRef::make<Line1>();
    tweens.push_back(t.state);
    return t;
}
Tween& Tween::change(const AnyHandle& target, void* value, const void* to, int floats, float seconds,
                     bool beside) {
    Line1& l = line(state);
    Step s{.target = target,
           .value = static_cast<float*>(value),
           .to = {},
           .from = {},
           .floats = floats,
           .seconds = seconds,
           .at = beside && !l.steps.empty() ? l.steps.back().at : l.end,
           .run = {},
           .call = {}};
    std::copy_n(static_cast<const float*>(to), floats, s.to);
    l.end = std::max(l.end, s.at + seconds);
    l.steps.push_back(s);
    return *this;
}
Tween& Tween::run(const AnyHandle& owner, float seconds, Func<void(float)> step) {
    change(owner, nullptr, nullptr, 0, seconds, false);
    line(state).steps.back().run = step;
    return *this;
}
Tween& Tween::wait(float seconds) {
    line(state).end += seconds;
    return *this;
}
Tween& Tween::call(Action<> then) {
    Line1& l = line(state);
    l.steps.push_back({.target = {},
                       .value = nullptr,
                       .to = {},
                       .from = {},
                       .floats = 0,
                       .seconds = 0,
                       .at = l.end,
                       .run = {},
                       .call = then});
    return *this;
}
Tween& Tween::ease(Ease ease) {
    line(state).steps.back().ease = ease;
    return *this;
}
Tween& Tween::easeAll(Ease ease) {
    line(state).all = ease;
    return *this;
}
Tween& Tween::repeat(int times, bool thereAndBack) {
    line(state).times = times, line(state).thereAndBack = thereAndBack;
    return *this;
}
void Tween::stop() {
    if (running()) line(state).state = Line1::Stopped;
}
bool Tween::running() const { return state && line(state).state == Line1::Running; }
bool Tween::finished() const { return state && line(state).state == Line1::Finished; }
Tween::operator Wait() const {
    return {[copy = *this] { return !copy.running(); }};
}
static void advance(Line1& l, float seconds) {
    if (l.state != Line1::Running || l.paused) return;
    l.time += seconds;
    for (std::size_t i = 0; i < l.steps.size() && l.state == Line1::Running; ++i) {
        Step& s = l.steps[i];
        if (s.done || l.time < s.at) continue;
        if (s.floats || s.run)
            if (!s.target) {
                l.state = Line1::Stopped;
                return;
            }
        if (!s.begun) {
            s.begun = true;
            std::copy_n(s.value, s.floats, s.from);
        }
        float part = s.seconds > 0 ? std::min((l.time - s.at) / s.seconds, 1.f) : 1;
        for (int k = 0; k < s.floats; ++k)
            if (!std::isnan(s.to[k])) s.value[k] = s.from[k] + (s.to[k] - s.from[k]) * eased(s.ease, part);
        if (part == 1) s.done = true;
        if (s.run) s.run(eased(s.ease, part));
        if (s.call) {
            auto call = s.call;
            Engine::guarded("tween", [&] { call(); });
        }
    }
    if (l.state == Line1::Running && l.time >= l.end) {
        if (l.times == 1)
            l.state = Line1::Finished;
        else {
            l.times -= l.times > 0, l.time -= l.end;
            for (Step& s : l.steps) s.begun = s.done = false;
        }
    }
}
void Tween::finish() {
    if (running()) {
        line(state).times = 1;
        advance(line(state), 1e9f);
    }
}
void runTweens() {
    for (std::size_t i = 0, n = tweens.size(); i < n; ++i) {
        AnyRef keep = tweens[i];
        advance(line(keep), frame.seconds);
    }
    std::erase_if(tweens, [](auto& t) { return line(t).state != Line1::Running; });
}

// ---- colliders: rectangles here
static std::map<std::pair<const Collider*, const Collider*>, int> met;
static bool overlap(const Collider& a, const Collider& b) {
    Vec2 d = a.object.center() - b.object.center(),
         s = a.object.rect().size * a.object.scale + b.object.rect().size * b.object.scale;
    return std::abs(d.x) * 2 <= std::abs(s.x) && std::abs(d.y) * 2 <= std::abs(s.y);
}
void runColliders() {
    List<Handle<Collider>> all = Engine::root().all<Collider>();
    for (auto& a : all)
        if (a && a->onMeet.heard())
            for (auto& b : all) {
                if (!a || !b || a == b || !a->object.active() || !b->object.active()) continue;
                int& last = met[{a.get(), b.get()}];
                bool fresh = last != frame.count - 1;
                if (overlap(*a, *b)) {
                    last = frame.count;
                    if (fresh) Engine::guarded("collider", [&] { a->onMeet.raise(*b); });
                }
            }
}
COMPONENT(ScrollView, Touchable)
FIELDS(ScrollView, content, view, horizontal, vertical, inertia)
void ScrollView::OnTouch(Touchable::Kind kind, Pointer& pointer) { Touchable::OnTouch(kind, pointer); }
void ScrollView::OnLateUpdate() {}
