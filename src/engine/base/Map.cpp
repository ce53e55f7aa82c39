#include "engine/base/Map.h"

#include <cstring>
#include <string_view>
#include <vector>

AnyRef newMap(const ItemOps& keys, const ItemOps& values) { return AnyRef::make<MapStore>(keys, values); }

// A hash table with open addressing: it holds each key's index in the list of keys, or -1 in free spots. It
// is made by the first search and grows with the list.
struct KeyIndex {
    std::vector<int> places;
    int entered = 0;
};
MapStore::~MapStore() { delete index; }

static std::size_t hashOf(std::int64_t key) { return std::uint64_t(key) * 0x9E3779B97F4A7C15u >> 20; }
static std::size_t hashOf(const std::string& key) { return std::hash<std::string_view>()(key); }

static std::int64_t keyAt(const ItemStore& keys, int i, std::int64_t) {
    std::int64_t wide = 0;
    std::int32_t narrow = 0;
    if (keys.itemSize() == 4) {
        std::memcpy(&narrow, keys.at(i), 4);
        return narrow;
    }
    std::memcpy(&wide, keys.at(i), keys.itemSize());
    return wide;
}
static const std::string& keyAt(const ItemStore& keys, int i, const std::string&) {
    return *static_cast<const std::string*>(keys.at(i));
}

// The spot of the key, or the free one where it would stand.
template <class K>
static int& spotOf(KeyIndex& index, const ItemStore& keys, const K& key) {
    std::size_t mask = index.places.size() - 1, at = hashOf(key) & mask;
    while (index.places[at] >= 0 && !(keyAt(keys, index.places[at], key) == key)) at = (at + 1) & mask;
    return index.places[at];
}
template <class K>
static int find(KeyIndex*& index, const ItemStore& keys, const K& key) {
    if (!index) index = new KeyIndex;
    std::size_t room = std::max<std::size_t>(index->places.size(), 8);
    while (room < std::size_t(keys.size()) * 2) room *= 2;
    if (room != index->places.size()) {
        index->places.assign(room, -1);
        index->entered = 0;
    }
    for (int& i = index->entered; i < keys.size(); ++i)
        if (int& spot = spotOf(*index, keys, keyAt(keys, i, key)); spot < 0) spot = i;
    return spotOf(*index, keys, key);
}
int MapStore::find(std::int64_t key) const { return ::find(index, keys, key); }
int MapStore::find(const std::string& key) const { return ::find(index, keys, key); }

void MapStore::removeAt(int i) {
    keys.removeAt(i);
    values.removeAt(i);
    delete index;
    index = nullptr;
}
void MapStore::clear() {
    keys.clear();
    values.clear();
    delete index;
    index = nullptr;
}

void MapStore::removeRepeated(bool keysAreTexts) {
    for (int i = 0; i < keys.size();) {
        int first = keysAreTexts ? find(keyAt(keys, i, std::string())) : find(keyAt(keys, i, std::int64_t()));
        if (first == i)
            ++i;
        else
            removeAt(i);
    }
}
