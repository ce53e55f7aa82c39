#pragma once

#include <string>

#include "engine/base/Ref.h"

// Operations on a list's items, so that ItemStore needn't know their type. All Refs share one set of them,
// which keeps compile times short.
struct ItemOps {
    std::uint32_t size;
    void (*create)(void*), (*move)(void* to, void* from), (*remove)(void*);
};
template <class T>
struct ItemOf {
    static void create(void* p) { new (p) T(); }
    static void move(void* to, void* from) {
        new (to) T(static_cast<T&&>(*static_cast<T*>(from)));
        remove(from);
    }
    static void remove(void* p) { static_cast<T*>(p)->~T(); }
    static constexpr ItemOps ops{sizeof(T), create, move, remove};
};
template <class T>
struct ItemOf<Ref<T>> : ItemOf<AnyRef> {};

// The items of a List, or the keys or values of a Map or Set.
class ItemStore {
public:
    explicit ItemStore(const ItemOps& how) : ops(how) {}
    ItemStore(const ItemStore&) = delete;
    ~ItemStore() { clear(); }
    int size() const { return count; }
    std::uint32_t itemSize() const { return ops.size; }
    void* at(int index) const {
        if (unsigned(index) >= unsigned(count)) failIndex(index, count);
        return items + std::size_t(index) * ops.size;
    }
    void* insert(int index);  // a new item at this index
    void* add() {
        if (count == room) grow();
        void* fresh = items + std::size_t(count) * ops.size;
        ops.create(fresh);
        ++count;
        return fresh;
    }
    void removeAt(int index);
    void clear();
    void sort(bool (*before)(const void* less, const void* a, const void* b), const void* less);

private:
    [[noreturn]] static void failIndex(int index, int count);
    void grow();
    const ItemOps& ops;
    char* items = nullptr;
    int count = 0, room = 0;
};
AnyRef newList(const ItemOps& items);
