#pragma once

#include "engine/base/List.h"

// Base of Object and Component, to which handles refer. Only the engine creates and frees them.
class Living {
public:
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;

protected:
    explicit Living(bool isComponent);
    virtual ~Living();

private:
    friend class AnyHandle;
    friend struct Engine;
    void endHandles();       // all handles to this read as none from now on
    Living* twin = nullptr;  // its counterpart, while a copy of its tree is made
    std::uint32_t ownSlot;
    const bool component;
};

// A weak reference to an object or component: it reads as none once that is destroyed.
class AnyHandle {
public:
    AnyHandle(const Living* living = nullptr) {
        if (living) {
            slot = living->ownSlot;
            generation = slots[slot].generation;
        }
    }
    AnyHandle(const Living& living) : AnyHandle(&living) {}
    Living* living() const { return slots[slot].generation == generation ? slots[slot].living : nullptr; }
    // Never reused for another object or component.
    std::int64_t id() const { return std::int64_t(generation) << 32 | slot; }
    explicit operator bool() const { return living(); }
    // Handles whose objects are gone equal each other and the empty handle.
    bool operator==(const AnyHandle& o) const { return living() == o.living(); }

private:
    friend class Living;
    struct Slot {
        Living* living;
        std::uint32_t generation;
    };
    static Slot* slots;
    std::uint32_t slot = 0, generation = 0;
};

// A weak reference with a type. `Handle<UiButton> ok;` only needs UiButton to be declared. Dereferencing a
// handle that reads as none throws Error.
template <class T>
class Handle : public AnyHandle {
public:
    Handle(std::nullptr_t = nullptr) {}
    Handle(T* it) : AnyHandle(it) {}
    Handle(T& it) : AnyHandle(&it) {}
    template <class D>
        requires std::is_convertible_v<D*, T*>
    Handle(const Handle<D>& o) : AnyHandle(o) {}
    T* get() const { return static_cast<T*>(living()); }
    T& operator*() const {
        if (T* it = get()) return *it;
        failNull(__PRETTY_FUNCTION__);
    }
    T* operator->() const { return &**this; }
};
template <class T>
struct ItemOf<Handle<T>> : ItemOf<AnyHandle> {};

// Destroy a component, or an object with everything below it; nothing happens if it is gone already.
// `destroy` waits for the end of the frame: until then the thing works on, but searches, layouts and
// colliders ignore it. `destroyNow` may be called from the thing's own methods.
void destroy(const AnyHandle& what);
void destroyNow(const AnyHandle& what);
