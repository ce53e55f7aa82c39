#pragma once

#include <coroutine>

#include "engine/base/Wait.h"
#include "engine/scene/Component.h"

// Routines: functions that wait, in the middle of what they do, for later frames.
//
//   Routine Door::Open() {
//       co_await seconds(0.5f);
//       co_await until([this] { return key->turned; });
//       co_await hinge->play("swing");   // anything that returns a Wait
//       co_await Greet();                // or another routine, as a part of this one
//   }
//   opening = start(Open());             // in any method of the door

Wait nextFrame();
Wait endOfFrame();             // after drawing
Wait seconds(float gameTime);  // at least a frame
template <class F>
Wait until(F condition) {
    return {condition};
}

// A coroutine; copies refer to the same one. Nothing of it runs before it is started or awaited. However it
// ends, its locals are destroyed, so a guard among them releases what it holds.
class Routine {
public:
    Routine() = default;
    bool running() const;  // started, and not yet over; also while paused
    void stop();           // for good, with the routines that it awaits; one that awaits it goes on
    void pause();          // takes no step; timed waits that have begun run on
    void resume();
    struct promise_type;
    struct Track;

private:
    explicit Routine(AnyRef of) : track(of) {}
    void startBeside();
    Ref<Track> track;
    friend class Component;
    friend Routine together(List<Routine> parts);
};
Routine together(List<Routine> parts);  // to be awaited: runs all at the same time until the last has ended

struct Routine::promise_type {
    promise_type() = default;
    // The compiler passes the coroutine's arguments; for a method, the first is its object.
    template <class Self, class... A>
    explicit promise_type(Self& self, A&...) {
        if constexpr (std::is_convertible_v<std::remove_reference_t<Self>*, const Living*>) {
            owner = &self;
            owned = true;
        }
    }
    Routine get_return_object();
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    struct Awaiting {
        promise_type& promise;
        Wait wait;
        Ref<Track> part;
        bool await_ready() { return false; }
        void await_suspend(std::coroutine_handle<>);
        void await_resume();  // throws what the part or the condition threw
    };
    Awaiting await_transform(Wait wait) { return {*this, static_cast<Wait&&>(wait), {}}; }
    Awaiting await_transform(Routine part) { return {*this, {}, part.track}; }

    Track* track = nullptr;
    AnyHandle owner;  // whose method this is: the routine ends with it, whichever component runs it
    bool owned = false;
};

// A coroutine outlives the call that made it, so its arguments must do so, too.
template <class... P>
struct std::coroutine_traits<Routine, P...> {
    template <class T>
    static constexpr bool lasts =
        !std::is_pointer_v<T> &&
        (!std::is_reference_v<T> || std::is_convertible_v<std::remove_reference_t<T>*, const Living*>);
    static_assert((lasts<P> && ...),
                  "a routine is a method of a component or a plain function, and takes values, Refs and "
                  "Handles: no lambda, reference or pointer");
    using promise_type = Routine::promise_type;
};
