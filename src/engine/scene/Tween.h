#pragma once

#include "engine/base/Action.h"
#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/base/Wait.h"
#include "engine/scene/Ease.h"

// Values that change over time:
//   fading = tween().to(white, &Canvas::alpha, 1, 0.5f).call({this, &Popup::Show});
//   co_await fading;

constexpr float unchanged = __builtin_nanf("");  // in a value to reach: this part keeps its present value
inline Vec2 onlyX(float x) { return {x, unchanged}; }
inline Vec2 onlyY(float y) { return {unchanged, y}; }
inline Color onlyAlpha(float a) { return {unchanged, unchanged, unchanged, a}; }

// Values, movements and calls in a timed sequence. Copies refer to the same tween. It begins in the next
// FrameStep::Tweens. When something that it changes is destroyed, it stops without further calls.
class Tween {
public:
    // Each step begins when all before it have ended; `with` begins together with the step before it. A
    // target is an object, a component or a handle.
    template <class T, class C, class V>
    Tween& to(T& target, V C::*member, std::type_identity_t<V> value, float seconds) {
        return change<C, V>(at(target), member, value, seconds, false);
    }
    template <class T, class C, class V>
    Tween& with(T& target, V C::*member, std::type_identity_t<V> value, float seconds) {
        return change<C, V>(at(target), member, value, seconds, true);
    }
    // For hops and punches (Motion.h), paths and the like: `step` is called with the eased progress, from 0
    // to 1, while `owner` exists.
    Tween& run(const AnyHandle& owner, float seconds, Func<void(float part)> step);
    Tween& runWith(const AnyHandle& owner, float seconds, Func<void(float part)> step);
    Tween& wait(float seconds);
    Tween& call(Action<> then);      // after the steps before; not on the way back
    Tween& callWith(Action<> then);  // when the step added last begins
    Tween& delay(float seconds);     // delays the step added last
    Tween& ease(Ease ease);          // of the step added last
    Tween& easeAll(Ease ease);       // of the sequence as a whole
    // Plays the sequence `times` times; 0 is for ever. With thereAndBack, each second run goes backwards.
    Tween& repeat(int times = 0, bool thereAndBack = false);
    Tween& realTime();  // instead of game time, which falls behind after a hitch

    void stop();    // leaves all values as they are now, and makes no further calls
    void finish();  // goes to its end, with all calls; an endless one ends its present run
    // Jumps to that time of the present run, without the calls on the way. A finished tween runs again.
    void jump(float seconds);
    bool running() const;
    bool finished() const;  // true: it ran to its end; false: it still runs or was stopped
    operator Wait() const;  // until it has ended, in whatever way

private:
    template <class T>
    static auto& at(T& target) {
        if constexpr (std::is_base_of_v<Living, T>)
            return target;
        else
            return *target;
    }
    template <class C, class V>
    Tween& change(C& on, V C::*member, const V& value, float seconds, bool beside) {
        return change(AnyHandle(on), &(on.*member), &value, sizeof(V) / sizeof(float), seconds, beside);
    }
    Tween& change(const AnyHandle& target, void* value, const void* to, int floats, float seconds,
                  bool beside);
    AnyRef state;
    friend Tween tween();
};
Tween tween();
