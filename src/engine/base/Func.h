#pragma once

#include <type_traits>

#include "engine/base/Ref.h"

// A function or lambda. Calling an empty one does nothing and returns R().
template <class Signature>
class Func;
template <class R, class... A>
class Func<R(A...)> {
public:
    Func(std::nullptr_t = nullptr) {}
    template <class F>
        requires std::is_invocable_r_v<R, F&, A...>
    Func(F f) {
        if constexpr (std::is_pointer_v<F>)
            if (!f) return;
        body = AnyRef::make<F>(static_cast<F&&>(f));
        run = [](void* it, A... a) { return static_cast<R>((*static_cast<F*>(it))(static_cast<A&&>(a)...)); };
    }
    R operator()(A... a) const {
        AnyRef inUse = body;  // the function may replace or destroy this Func
        return inUse ? run(inUse.raw(), static_cast<A&&>(a)...) : R();
    }
    explicit operator bool() const { return bool(body); }

private:
    AnyRef body;
    R (*run)(void*, A...) = nullptr;
};
