#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"

// A table's rows, grouped by a number or text that several of them share, in the order in which they were
// added. Each call returns a new list, which the caller may change.
template <class Row, class Key = int>
class RowGroups {
public:
    void Add(const Key& key, const Ref<Row>& row) {
        if (!groups.has(key)) groups.set(key, {});
        groups[key].add(row);
    }
    List<Ref<Row>> Get(const Key& key) const {
        List<Ref<Row>> rows;
        if (groups.has(key))
            for (const Ref<Row>& row : groups[key]) rows.add(row);
        return rows;
    }
    Ref<Row> First(const Key& key) const { return groups.has(key) ? groups[key][0] : nullptr; }
    List<int> Ids(const Key& key) const {
        List<int> ids;
        if (groups.has(key))
            for (const Ref<Row>& row : groups[key]) ids.add(row->id);
        return ids;
    }
    List<Key> Keys() const {  // each once, in the order of their first rows
        List<Key> keys;
        for (auto [key, rows] : groups) keys.add(key);
        return keys;
    }

private:
    Map<Key, List<Ref<Row>>> groups;
};
