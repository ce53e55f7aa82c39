#pragma once

#include <cstddef>
#include <string>
#include <utility>

#include "engine/base/Event.h"
#include "engine/base/Map.h"
#include "engine/base/Set.h"
#include "engine/base/TypeOf.h"

// Reflection: the engine's table of a type's fields serves JSON, table rows, templates and log texts. Each
// of these macros is used once per type, in a .cpp file:
//
//   FIELDS(TileData, x, y, decoId)      the public data of a record or component, in the order for JSON
//   NAMES(PresentType, COIN, XP)        the values of an enumeration
//   COMPONENT(UiOkPopup, Component)     a component and its base; templates find it by its name
//   HANDLERS(UiOkPopup, Close)          methods that templates may bind to events

class Component;

enum class Kind : std::uint8_t {
    Record,
    Bool,
    Int,
    Long,
    Float,
    Double,
    Text,
    Enum,
    Ref,
    List,
    Map,
    Set,
    Handle,
    Event
};
struct Field {
    const char* name;
    const Type* type;
    std::size_t offset;
};
struct EnumName {
    const char* name;
    std::int64_t value;
};
// A method that templates may bind to events.
struct Handler {
    const char* name;
    void (*call)(Living&, void* const* arguments);
    const Type* takes[4];  // the types of its arguments, then null
};
template <class T>
struct Rows {
    const T* first = nullptr;
    std::size_t size = 0;
    const T* begin() const { return first; }
    const T* end() const { return first + size; }
};

// The description of a type; typeOf<T> is that of T.
struct Type {
    Kind kind = Kind::Record;
    std::uint32_t size = 0;
    const Type *of = nullptr, *key = nullptr;  // what a reference, list, map or set holds
    const ItemOps *items = nullptr, *keys = nullptr;
    const Type* const* arguments = nullptr;  // the types of an event's arguments
    const char* name = nullptr;              // this and what follows is set by the macros above
    Rows<Field> fields{};
    Rows<EnumName> names{};
    Rows<Handler> handlers{};
    const Type* base = nullptr;
    AnyRef (*makeRecord)() = nullptr;
    Component* (*makeComponent)() = nullptr;
    unsigned overrides = 0;  // bits of the callbacks that a component overrides (scene/Callback.h)
    Type* next = nullptr;    // in the list of all components or all records
};

// The first of all component types and of all record types; Type::next leads to the others.
Type* componentTypes();
Type* recordTypes();

// ---- Implementation

template <class T>
struct Describe {
    static_assert(std::is_class_v<T> || std::is_enum_v<T>,
                  "a field is a bool, int, std::int64_t, float, double, std::string, or made of these");
    static constexpr Type type() {
        if constexpr (std::is_enum_v<T>)
            return {Kind::Enum, sizeof(T)};
        else
            return {};
    }
};
template <class T>
constinit Type TypeOf<T>::type = Describe<T>::type();
template <>
struct Describe<bool> {
    static constexpr Type type() { return {Kind::Bool, 1}; }
};
template <>
struct Describe<int> {
    static constexpr Type type() { return {Kind::Int, 4}; }
};
template <>
struct Describe<std::int64_t> {
    static constexpr Type type() { return {Kind::Long, 8}; }
};
template <>
struct Describe<std::uint8_t> {
    static constexpr Type type() { return {Kind::Int, 1}; }
};  // in JSON, a list of bytes is a Base64 text
template <>
struct Describe<float> {
    static constexpr Type type() { return {Kind::Float, 4}; }
};
template <>
struct Describe<double> {
    static constexpr Type type() { return {Kind::Double, 8}; }
};
template <>
struct Describe<std::string> {
    static constexpr Type type() { return {Kind::Text, sizeof(std::string)}; }
};
template <class T>
struct Describe<Ref<T>> {
    static constexpr Type type() { return {Kind::Ref, 8, &typeOf<T>}; }
};
template <class T>
struct Describe<Handle<T>> {
    static constexpr Type type() { return {Kind::Handle, 8, &typeOf<T>}; }
};
template <class T>
struct Describe<List<T>> {
    static constexpr Type type() { return {Kind::List, 8, &typeOf<T>, nullptr, &ItemOf<T>::ops}; }
};
template <class K, class V>
struct Describe<Map<K, V>> {
    static constexpr Type type() {
        return {Kind::Map, 8, &typeOf<V>, &typeOf<K>, &ItemOf<V>::ops, &ItemOf<K>::ops};
    }
};
template <class T>
struct Describe<Set<T>> {
    static constexpr Type type() {
        return {Kind::Set, 8, nullptr, &typeOf<T>, &ItemOf<Nothing>::ops, &ItemOf<T>::ops};
    }
};
template <class... A>
struct Describe<Event<A...>> {
    static constexpr const Type* arguments[] = {&typeOf<std::remove_cvref_t<A>>..., nullptr};
    static constexpr Type type() {
        return {Kind::Event, sizeof(Event<A...>), nullptr, nullptr, nullptr, nullptr, arguments};
    }
};

// The macros define static objects of this type, which fill typeOf<T> before main runs.
struct Known {
    Known(Type& type, const char* name, std::uint32_t size, Rows<Field> fields, AnyRef (*make)());
    Known(Type& type, const char* name, Rows<EnumName> names);
    Known(Type& type, Rows<Handler> handlers);
    Known(Type& type, const char* name, const Type* base, Component* (*make)(), unsigned overrides);
};
template <class T>
constexpr auto maker() -> AnyRef (*)() {
    if constexpr (std::is_base_of_v<Living, T>)
        return nullptr;
    else
        return [] { return AnyRef::make<T>(); };
}
template <class T>
Component* makeComponent() {
    static_assert(std::is_base_of_v<Component, T>);
    T* made = new T;
    Component* component = made;
    if (static_cast<void*>(component) != made)
        throw Error("a component derives from Component first, and from others after it");
    return component;
}
template <class T, class... P>
void callHandler(Living& on, void (T::*method)(P...), void* const* arguments) {
    [&]<std::size_t... I>(std::index_sequence<I...>) {
        (static_cast<T&>(on).*method)(*static_cast<std::remove_reference_t<P>*>(arguments[I])...);
    }(std::index_sequence_for<P...>());
}
template <class T, class... P>
constexpr Handler handler(const char* name, void (*call)(Living&, void* const*), void (T::*)(P...)) {
    return {name, call, {&typeOf<std::remove_cvref_t<P>>...}};
}
template <class T>
constexpr unsigned overridesOf() {
    constexpr auto own = []<class M>(M) { return !std::is_same_v<M, void (Component::*)()>; };
    return own(&T::OnCreated) | own(&T::OnEnabled) << 1 | own(&T::OnStarted) << 2 | own(&T::OnUpdate) << 3 |
           own(&T::OnLateUpdate) << 4 | own(&T::OnDisabled) << 5 | own(&T::OnDestroyed) << 6;
}

// EACH(M, T, a, b, c) is M(T, a) M(T, b) M(T, c), for up to 88 names. A macro can't expand itself: EACH_D
// only leaves an `EACH_NEXT ()`, which becomes EACH_A in the next scan. Each EACH_DONE, EACH_16 and
// EACH_4 causes one: with the first, these are 22 scans of 4 names.
#define EACH(M, T, ...) __VA_OPT__(EACH_4(EACH_A(M, T, __VA_ARGS__)))
#define EACH_4(...) EACH_16(EACH_16(EACH_16(EACH_16(__VA_ARGS__))))
#define EACH_16(...) EACH_DONE(EACH_DONE(EACH_DONE(EACH_DONE(__VA_ARGS__))))
#define EACH_DONE(...) __VA_ARGS__
#define EACH_A(M, T, a, ...) M(T, a) __VA_OPT__(EACH_B(M, T, __VA_ARGS__))
#define EACH_B(M, T, a, ...) M(T, a) __VA_OPT__(EACH_C(M, T, __VA_ARGS__))
#define EACH_C(M, T, a, ...) M(T, a) __VA_OPT__(EACH_D(M, T, __VA_ARGS__))
#define EACH_D(M, T, a, ...) M(T, a) __VA_OPT__(EACH_NEXT EACH_LATER(M, T, __VA_ARGS__))
#define EACH_NEXT() EACH_A
#define EACH_LATER ()
#define JOIN_(a, b) a##b
#define JOIN(a, b) JOIN_(a, b)
#define KNOWN_ static const Known JOIN(known, __COUNTER__)
// The rows of a table. An empty one stands at the end, since C++ has no arrays without items.
#define ROWS_(Row, M, T, ...)                                      \
    [] {                                                           \
        static constexpr Row rows[] = {EACH(M, T, __VA_ARGS__){}}; \
        return Rows<Row>{rows, std::size(rows) - 1};               \
    }()
#define FIELD_(T, f) {#f, &typeOf<decltype(T::f)>, offsetof(T, f)},
#define NAME_(T, n) {#n, std::int64_t(T::n)},
#define HANDLER_(T, m) \
    handler(           \
        #m, [](Living& on, void* const* a) { callHandler(on, &T::m, a); }, &T::m),
#define FIELDS(T, ...) KNOWN_(typeOf<T>, #T, sizeof(T), ROWS_(Field, FIELD_, T, __VA_ARGS__), maker<T>());
#define NAMES(T, ...) KNOWN_(typeOf<T>, #T, ROWS_(EnumName, NAME_, T, __VA_ARGS__));
#define HANDLERS(T, ...) KNOWN_(typeOf<T>, ROWS_(Handler, HANDLER_, T, __VA_ARGS__));
#define COMPONENT(T, Base) KNOWN_(typeOf<T>, #T, &typeOf<Base>, makeComponent<T>, overridesOf<T>());
