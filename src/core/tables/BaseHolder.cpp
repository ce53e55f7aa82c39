/*
 * Puts a loaded table into force without knowing its row type, by following the field descriptions
 * of the table and its rows. Install drops null rows, gives missing lists an empty one, makes the
 * table the current one and then lets it prepare its lookups.
 */
#include "core/tables/BaseHolder.h"

#include "engine/base/Fields.h"

// The first field of every table is `rows`.
ItemStore& AnyHolder::Rows(const AnyRef& table, const Type& type) {
    const Field& rows = type.fields.first[0];
    AnyRef& list = *reinterpret_cast<AnyRef*>(static_cast<char*>(table.raw()) + rows.offset);
    if (!list) list = newList(*rows.type->items);
    return *static_cast<ItemStore*>(list.raw());
}

void AnyHolder::Install(const AnyRef& table, const Type& type) {
    ItemStore& rows = Rows(table, type);
    const Type& row = *type.fields.first[0].type->of->of;
    // Goes backwards, so that removing a row doesn't shift those still to be visited.
    for (int i = rows.size(); i-- > 0;) {
        const AnyRef& it = *static_cast<AnyRef*>(rows.at(i));
        if (!it) {
            rows.removeAt(i);
            continue;
        }
        for (const Field& field : row.fields) {
            if (field.type->kind != Kind::List) continue;
            AnyRef& list = *reinterpret_cast<AnyRef*>(static_cast<char*>(it.raw()) + field.offset);
            if (!list) list = newList(*field.type->items);
        }
    }
    AnyHolder& holder = *static_cast<AnyHolder*>(table.raw());
    // Comes before AfterLoadProcess, so code that runs there already finds this table in INSTANCE.
    holder.InForce() = table;
    holder.AfterLoadProcess();
}
