#pragma once

#include "engine/base/Map.h"

struct Nothing {};
template <class T>
class Set : public Map<T, Nothing> {  // each item once
public:
    using Map<T, Nothing>::Map;
    bool add(const T& item) const {
        bool isNew = !this->has(item);
        this->set(item, {});
        return isNew;
    }
};
