#include "engine/base/ItemStore.h"

#include <algorithm>
#include <vector>

// -1 is where a Map looks for the value of a key that it lacks.
void ItemStore::failIndex(int index, int count) {
    throw Error(index < 0 ? "no such key"
                          : "index " + std::to_string(index) + " of " + std::to_string(count));
}
void ItemStore::grow() {
    static constexpr int firstBytes = 64;  // most lists are short
    room = room ? room * 2 : std::max(firstBytes / int(ops.size), 1);
    char* more = static_cast<char*>(::operator new(std::size_t(room) * ops.size));
    for (int i = 0; i < count; ++i)
        ops.move(more + std::size_t(i) * ops.size, items + std::size_t(i) * ops.size);
    ::operator delete(items);
    items = more;
}
void* ItemStore::insert(int index) {
    if (index < 0 || index > count) failIndex(index, count);
    if (count == room) grow();
    for (int i = count; i > index; --i)
        ops.move(items + std::size_t(i) * ops.size, items + std::size_t(i - 1) * ops.size);
    ops.create(items + std::size_t(index) * ops.size);
    ++count;
    return items + std::size_t(index) * ops.size;
}
void ItemStore::removeAt(int index) {
    ops.remove(at(index));
    for (int i = index + 1; i < count; ++i)
        ops.move(items + std::size_t(i - 1) * ops.size, items + std::size_t(i) * ops.size);
    --count;
}
void ItemStore::clear() {
    while (count) {
        --count;
        ops.remove(items + std::size_t(count) * ops.size);
    }
    ::operator delete(items);
    items = nullptr;
    room = 0;
}
void ItemStore::sort(bool (*before)(const void*, const void*, const void*), const void* less) {
    std::vector<int> order(count);
    for (int i = 0; i < count; ++i) order[i] = i;
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return before(less, at(a), at(b)); });
    char* sorted = static_cast<char*>(::operator new(std::size_t(std::max(count, 1)) * ops.size));
    for (int i = 0; i < count; ++i)
        ops.move(sorted + std::size_t(i) * ops.size, items + std::size_t(order[i]) * ops.size);
    ::operator delete(items);
    items = sorted;
    room = std::max(count, 1);
}

AnyRef newList(const ItemOps& items) { return AnyRef::make<ItemStore>(items); }
