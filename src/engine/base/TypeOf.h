#pragma once

struct Type;

// What Fields.h knows of T.

template <class T>
struct TypeOf {
    static Type type;
};

template <class T>
constexpr Type& typeOf = TypeOf<T>::type;
