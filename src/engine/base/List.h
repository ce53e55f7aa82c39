#pragma once

#include <initializer_list>

#include "engine/base/ItemStore.h"

// A shared list: copies refer to the same items. `List<T>()` makes a new empty one, while nullptr is no
// list, and using that throws Error.
template <class T>
class List : public AnyRef {
public:
    List() : AnyRef(newList(ItemOf<T>::ops)) {}
    List(std::nullptr_t) {}
    List(std::initializer_list<T> from) : List() {
        for (const T& item : from) add(item);
    }

    int size() const { return store().size(); }
    T& operator[](int index) const { return *static_cast<T*>(store().at(index)); }
    T& add(T item) const { return insert(size(), static_cast<T&&>(item)); }
    T& insert(int index, T item) const {
        return *static_cast<T*>(store().insert(index)) = static_cast<T&&>(item);
    }
    void removeAt(int index) const { store().removeAt(index); }
    void clear() const { store().clear(); }

    int indexOf(const T& item) const {
        for (int i = 0; i < size(); ++i)
            if ((*this)[i] == item) return i;
        return -1;
    }
    bool has(const T& item) const { return indexOf(item) >= 0; }
    bool remove(const T& item) const {
        int i = indexOf(item);
        if (i >= 0) removeAt(i);
        return i >= 0;
    }
    template <class Test>
    T find(Test test) const {
        for (T& item : *this)
            if (test(item)) return item;
        return T();
    }
    template <class Less>
    void sort(Less less) const {  // equal items keep their order
        store().sort(
            [](const void* l, const void* a, const void* b) {
                return bool(
                    (*static_cast<const Less*>(l))(*static_cast<const T*>(a), *static_cast<const T*>(b)));
            },
            &less);
    }

    struct Iterator {  // stays valid while items come and go, and when the variable gets another list
        List list;
        int index;
        T& operator*() const { return list[index]; }
        void operator++() { ++index; }
        bool operator!=(std::nullptr_t) const { return index < list.size(); }
    };
    Iterator begin() const { return {*this, 0}; }
    std::nullptr_t end() const { return nullptr; }

private:
    ItemStore& store() const {
        if (!raw()) failNull(__PRETTY_FUNCTION__);
        return *static_cast<ItemStore*>(raw());
    }
};
