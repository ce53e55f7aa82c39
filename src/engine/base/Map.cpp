#include "engine/base/Map.h"

#include <cstring>
#include <unordered_map>

AnyRef newMap(const ItemOps& keys, const ItemOps& values) { return AnyRef::make<MapStore>(keys, values); }

struct KeyIndex {
    std::unordered_map<std::int64_t, int> numbers;
    std::unordered_map<std::string, int> texts;
};
MapStore::~MapStore() { delete index; }
static std::int64_t number(const void* key, std::uint32_t size) {
    std::int64_t n = 0;
    int i = 0;
    if (size == 4)
        std::memcpy(&i, key, 4), n = i;
    else
        std::memcpy(&n, key, size);
    return n;
}
int MapStore::find(std::int64_t key) const {
    if (!index) index = new KeyIndex;
    for (int i = int(index->numbers.size()); i < keys.size(); ++i)
        index->numbers.emplace(number(keys.at(i), keys.itemSize()), i);
    auto it = index->numbers.find(key);
    return it == index->numbers.end() ? -1 : it->second;
}
int MapStore::find(const std::string& key) const {
    if (!index) index = new KeyIndex;
    for (int i = int(index->texts.size()); i < keys.size(); ++i)
        index->texts.emplace(*static_cast<std::string*>(keys.at(i)), i);
    auto it = index->texts.find(key);
    return it == index->texts.end() ? -1 : it->second;
}
void MapStore::removeAt(int i) {
    keys.removeAt(i), values.removeAt(i);
    delete index;
    index = nullptr;
}
