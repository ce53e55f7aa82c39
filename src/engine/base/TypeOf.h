#pragma once

struct Type;

// The reflection data of T; see Fields.h.
template <class T>
struct TypeOf {
    static Type type;
};

template <class T>
constexpr Type& typeOf = TypeOf<T>::type;
