#pragma once

#include "engine/base/Func.h"
#include "engine/base/Handle.h"

// A callback to keep for later. It belongs to an object or component and does nothing once that is gone:
// `{this, &TitleScene::Retry}` or `{this, [this, id] { Open(id); }}`. Only functions that capture nothing may
// come without an owner.
template <class... A>
class Action {
public:
    Action(std::nullptr_t = nullptr) {}
    template <class F>
        requires std::is_invocable_v<F&, A...>
    Action(AnyHandle of, F f) : owner(of), owned(true), body(f) {}
    template <class T, class C, class... P>
    Action(T* of, void (C::*method)(P...))
        : Action(AnyHandle(of), [of, method](A... a) { (of->*method)(a...); }) {}
    template <class F>
        requires std::is_convertible_v<F, void (*)(A...)>
    Action(F f) : body(f) {}
    void operator()(A... a) const {
        if (*this) body(static_cast<A&&>(a)...);
    }
    explicit operator bool() const { return body && (owner || !owned); }
    AnyHandle owner;

private:
    bool owned = false;
    Func<void(A...)> body;
};
