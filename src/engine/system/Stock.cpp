#include <algorithm>
#include <cmath>
#include <map>

#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"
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
static const EachFrame colliders(FrameStep::Update, runColliders);

static Ref<AnimationSet> anyAnimationSet(const std::string&) { return make<AnimationSet>(); }
static const AssetsOf<AnimationSet> animationSets(anyAnimationSet);
static const AssetsOf<Sprite> sprites(findSprite);

COMPONENT(ScrollView, Touchable)
FIELDS(ScrollView, content, view, horizontal, vertical, inertia)
void ScrollView::OnTouch(Touchable::Kind kind, Pointer& pointer) { Touchable::OnTouch(kind, pointer); }
void ScrollView::OnLateUpdate() {}
