#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "Schema.h"

// What stands in a column of a row; the column's type says which of the three counts.
struct Value {
    double number = 0;
    std::string text = {};
    std::vector<double> list = {};
};

using Words = std::array<std::string, 3>;  // ja, en, zh_tw

// A row with all its columns, after formulas and defaults.
struct Row {
    Place place;
    std::map<std::string, Value> values;  // of every column
    std::map<std::string, Words> words = {};

    const Value& operator[](const std::string& column) const { return values.at(column); }
    int number(const std::string& column) const { return int(values.at(column).number); }
    int id() const { return number("id"); }
    bool enabled() const { return !values.contains("enabled") || number("enabled"); }
};

struct Table {
    const TableForm* form = nullptr;
    std::string file = {};  // as shown in faults
    std::vector<Row> rows = {};

    const Row* find(int id) const;  // null: no such row
    bool has(const std::string& column, int value) const;
};

using Tables = std::map<std::string, Table>;  // by name
