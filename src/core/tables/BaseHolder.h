#pragma once

#include "core/tables/RowGroups.h"
#include "engine/base/TypeOf.h"

// One table of the game's fixed data. The app brings a copy of each, and a login replaces them.
class AnyHolder {
public:
    virtual ~AnyHolder() = default;

protected:
    friend class MasterTables;
    // Runs whenever the table comes into force: removes invalid rows, sorts the others, prepares the lookups.
    virtual void AfterLoadProcess() = 0;
    virtual AnyRef& InForce() = 0;  // the table of its kind that the game reads
    // Puts `table` into force; lists that the data left out are empty afterwards.
    static void Install(const AnyRef& table, const Type& type);
    static ItemStore& Rows(const AnyRef& table, const Type& type);
};

// What all tables have in common. INSTANCE is the table in force, empty before the first one is loaded; rows
// are shared and only read. Of rows with the same id the first one counts.
template <class Holder, class Row>
class BaseHolder : public AnyHolder {
public:
    static void Install(const Ref<Holder>& table) { AnyHolder::Install(table, typeOf<Holder>); }
    List<Ref<Row>> FindAll() const { return rows; }
    Ref<Row> FindById(int id) const { return byId.get(id); }

    inline static Ref<Holder> INSTANCE = make<Holder>();
    List<Ref<Row>> rows;

protected:
    AnyRef& InForce() override { return INSTANCE; }
    void AfterLoadProcess() override {
        if constexpr (requires(Row& row) { row.id; }) IndexById();
    }
    void IndexById() { byId = IndexBy(&Row::id); }
    template <class Key>
    Map<Key, Ref<Row>> IndexBy(Key Row::*by) const {
        Map<Key, Ref<Row>> index;
        for (const Ref<Row>& row : rows)
            if (!index.has((*row).*by)) index.set((*row).*by, row);
        return index;
    }
    template <class Key>
    RowGroups<Row, Key> GroupBy(Key Row::*by) const {
        return GroupBy(by, rows);
    }
    template <class Key>
    static RowGroups<Row, Key> GroupBy(Key Row::*by, const List<Ref<Row>>& from) {
        RowGroups<Row, Key> groups;
        for (const Ref<Row>& row : from) groups.Add((*row).*by, row);
        return groups;
    }
    List<Ref<Row>> RowsById() const {  // a list of its own: the table keeps its order
        List<Ref<Row>> sorted;
        for (const Ref<Row>& row : rows) sorted.add(row);
        sorted.sort([](const Ref<Row>& a, const Ref<Row>& b) { return a->id < b->id; });
        return sorted;
    }
    template <class Test>
    void KeepRows(Test test) {
        List<Ref<Row>> kept;
        for (const Ref<Row>& row : rows)
            if (test(*row)) kept.add(row);
        rows = kept;
    }
    template <class Key>
    void SortRows(Key Row::*by) {
        rows.sort([by](const Ref<Row>& a, const Ref<Row>& b) { return (*a).*by < (*b).*by; });
    }

private:
    Map<int, Ref<Row>> byId;
};
