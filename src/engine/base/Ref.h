#pragma once

#include <cstddef>
#include <cstdint>
#include <new>
#include <type_traits>

#include "engine/base/Error.h"

// Reference-counted pointers. Using a null one throws Error.

// The base of all reference-counted pointers: compiled once, and usable with types that are only declared.
// The count isn't thread-safe.
class AnyRef {
public:
    AnyRef() = default;
    AnyRef(const AnyRef& o) : value(o.value) {
        if (value) ++head()->count;
    }
    AnyRef(AnyRef&& o) noexcept : value(o.value) { o.value = nullptr; }
    ~AnyRef() {
        if (value && --head()->count == 0) head()->free(value);
    }
    AnyRef& operator=(AnyRef o) noexcept {
        void* old = value;
        value = o.value;
        o.value = old;
        return *this;
    }
    bool operator==(const AnyRef&) const = default;  // whether both refer to the same object
    explicit operator bool() const { return value; }
    void* raw() const { return value; }

    template <class T, class... A>
    static AnyRef make(A&&... with) {
        Head* head = static_cast<Head*>(::operator new(sizeof(Head) + sizeof(T)));
        *head = {1, [](void* p) {
                     static_cast<T*>(p)->~T();
                     ::operator delete(static_cast<Head*>(p) - 1);
                 }};
        AnyRef ref;
        if constexpr (std::is_aggregate_v<T>)
            ref.value = new (head + 1) T{static_cast<A&&>(with)...};
        else
            ref.value = new (head + 1) T(static_cast<A&&>(with)...);
        return ref;
    }

private:
    struct alignas(16) Head {
        std::int64_t count;
        void (*free)(void* value);
    };
    Head* head() const { return static_cast<Head*>(value) - 1; }
    void* value = nullptr;
};

// A reference to a record or an asset: `Ref<TileData> tile = make<TileData>();`
template <class T>
class Ref : public AnyRef {
public:
    constexpr Ref(std::nullptr_t = nullptr) {}
    explicit Ref(AnyRef any) : AnyRef(static_cast<AnyRef&&>(any)) {}
    template <class D>
        requires std::is_convertible_v<D*, T*>
    Ref(const Ref<D>& o) : AnyRef(o) {}
    T& operator*() const {
        if (!raw()) failNull(__PRETTY_FUNCTION__);
        return *static_cast<T*>(raw());
    }
    T* operator->() const { return &**this; }
};
template <class T, class... A>
Ref<T> make(A&&... with) {
    return Ref<T>(AnyRef::make<T>(static_cast<A&&>(with)...));
}
