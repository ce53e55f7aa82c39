/*
 * Searches a table's rows from first to last, so among rows with equal ids the earliest is found.
 */
#include "Table.h"

#include <algorithm>

const Row* Table::find(int id) const {
    auto row = std::find_if(rows.begin(), rows.end(), [id](const Row& r) { return r.id() == id; });
    return row == rows.end() ? nullptr : &*row;
}
bool Table::has(const std::string& column, int value) const {
    return std::any_of(rows.begin(), rows.end(), [&](const Row& r) { return r.number(column) == value; });
}
