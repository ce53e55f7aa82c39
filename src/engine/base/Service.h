#pragma once

#include "engine/base/Ref.h"

// Lets lower layers ask something that an upper layer or the platform may provide, such as a store or a
// notification centre. T's own functions give neutral answers; the provider derives from T and sets
// `provided<T>` at start-up.
template <class T>
Ref<T> provided;
template <class T>
T& service() {
    if (!provided<T>) provided<T> = make<T>();
    return *provided<T>;
}
