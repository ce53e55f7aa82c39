#pragma once

#include "engine/base/ItemStore.h"

// The entries of a Map or Set, in the order of their insertion. Keys are integers, enums or strings.
class MapStore {
public:
    MapStore(const ItemOps& ofKeys, const ItemOps& ofValues) : keys(ofKeys), values(ofValues) {}
    ~MapStore();
    int find(std::int64_t key) const;  // its index, or -1
    int find(const std::string& key) const;
    void removeAt(int index);
    void clear();
    void removeRepeated(bool keysAreTexts);  // drops repeated keys, after `keys` was filled directly
    ItemStore keys, values;

private:
    mutable struct KeyIndex* index = nullptr;
};
AnyRef newMap(const ItemOps& keys, const ItemOps& values);

// A shared map, as List is a shared list.
template <class K, class V>
class Map : public AnyRef {
public:
    Map() : AnyRef(newMap(ItemOf<K>::ops, ItemOf<V>::ops)) {}
    Map(std::nullptr_t) {}

    int size() const { return store().keys.size(); }
    bool has(const K& key) const { return find(key) >= 0; }
    V& operator[](const K& key) const { return value(find(key)); }  // throws when the key isn't there
    V get(const K& key, V otherwise = V()) const {
        int i = find(key);
        return i < 0 ? otherwise : value(i);
    }
    V& set(const K& key, V to) const {
        int i = find(key);
        if (i < 0) {
            i = size();
            *static_cast<K*>(store().keys.insert(i)) = key;
            store().values.insert(i);
        }
        return value(i) = static_cast<V&&>(to);
    }
    bool remove(const K& key) const {
        int i = find(key);
        if (i >= 0) store().removeAt(i);
        return i >= 0;
    }
    void clear() const { store().clear(); }

    struct Entry {
        const K& key;
        V& value;
    };
    struct Iterator {  // `for (auto [id, count] : items)`
        Map map;
        int index;
        bool operator!=(std::nullptr_t) const { return index < map.size(); }
        Entry operator*() const {
            return {*static_cast<const K*>(map.store().keys.at(index)), map.value(index)};
        }
        void operator++() { ++index; }
    };
    Iterator begin() const { return {*this, 0}; }
    std::nullptr_t end() const { return nullptr; }

private:
    int find(const K& key) const {
        if constexpr (std::is_same_v<K, std::string>)
            return store().find(key);
        else
            return store().find(std::int64_t(key));
    }
    V& value(int i) const { return *static_cast<V*>(store().values.at(i)); }
    MapStore& store() const {
        if (!raw()) failNull(__PRETTY_FUNCTION__);
        return *static_cast<MapStore*>(raw());
    }
};
