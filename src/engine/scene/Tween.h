#pragma once

#include "engine/base/Action.h"
#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/base/Wait.h"
#include "engine/scene/Ease.h"

// Values that change over time:
//   fading = tween().to(white, &Canvas::alpha, 1, 0.5f).call({this, &Popup::Show});
//   co_await fading;

constexpr float unchanged = __builtin_nanf("");  // as a part of a value to reach
inline Vec2 onlyX(float x) { return {x, unchanged}; }
inline Vec2 onlyY(float y) { return {unchanged, y}; }
inline Color onlyAlpha(float a) { return {unchanged, unchanged, unchanged, a}; }

// Copies stand for the same tween. It begins with this frame's tweens, and ends without its calls when
// something that it changes is gone.
class Tween {
public:
    // Steps follow each other; `with` runs beside the step before it. A target is an object, a component or a
    // handle.
    template <class T, class C, class V>
    Tween& to(T& target, V C::*member, std::type_identity_t<V> value, float seconds) {
        return change<C, V>(at(target), member, value, seconds, false);
    }
    template <class T, class C, class V>
    Tween& with(T& target, V C::*member, std::type_identity_t<V> value, float seconds) {
        return change<C, V>(at(target), member, value, seconds, true);
    }
    // Hops, punches (Motion.h), paths: `step` gets the eased part of the way, from 0 to 1.
    Tween& run(const AnyHandle& owner, float seconds, Func<void(float part)> step);
    Tween& runWith(const AnyHandle& owner, float seconds, Func<void(float part)> step);
    Tween& wait(float seconds);
    Tween& call(Action<> then);                               // on the way there, not on the way back
    Tween& callWith(Action<> then);                           // when the step before it begins
    Tween& delay(float seconds);                              // the step before it begins so much later
    Tween& ease(Ease ease);                                   // of the step before it
    Tween& easeAll(Ease ease);                                // of the whole run
    Tween& repeat(int times = 0, bool thereAndBack = false);  // so many runs; 0 is for ever
    Tween& realTime();                                        // whatever the game's own time does

    void stop();               // where it is, without its calls
    void finish();             // at its end, with all its calls; one without an end finishes its present run
    void jump(float seconds);  // to that time, without the calls on the way; also begins anew when it is over
    bool running() const;
    bool finished() const;  // it came to its end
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
