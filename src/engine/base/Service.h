#pragma once

#include "engine/base/Ref.h"

// Questions to somebody who may not be there: an upper layer, a store, a notification centre. T's own
// functions answer neutrally until somebody sets `provided<T>` to something derived from it.
template <class T>
Ref<T> provided;
template <class T>
T& service() {
    if (!provided<T>) provided<T> = make<T>();
    return *provided<T>;
}
