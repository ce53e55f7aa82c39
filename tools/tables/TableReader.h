#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "Table.h"

// Turns a table's file into its rows. A file is a block or a list of blocks; a block has
//
//   columns    what each row lists, in order
//   rows       lists in that order, or maps; a map at a list's end names further columns
//   by         a column that groups the rows: `rows` is then a map from its value to the rows that have it
//   defaults   what stands in columns that a row doesn't mention
//   like       a column that names another row, from which everything else is taken over
//   each       makes a row for every value of a range, "level: 1..60" or "x: 0..95 by 5"
//   changes    written as `rows` are, but changes rows that exist, and only in the columns that are given
//
// Where a number is expected, a formula may stand; it sees the row's other columns, the names of "each", and
// "row", the row's number in its list.
class TableReader {
public:
    TableReader(const TableForm& theForm, Faults& theFaults) : form(theForm), faults(theFaults) {}
    Table read(const Yaml& file);

private:
    // A row before its formulas are computed.
    struct Draft {
        Place place;
        const Yaml* block = nullptr;
        std::map<std::string, const Yaml*> given = {};
        std::map<std::string, double> ranges = {};
        std::map<std::string, Value> values = {};  // what has been computed
        std::set<std::string> computing = {};
    };

    const TableForm& form;
    Faults& faults;
    std::vector<Draft> drafts;
    std::map<int, std::size_t> byId;

    void readBlock(const Yaml& block);
    void readRanges(const Yaml& block, const Yaml& each, std::size_t at,
                    std::map<std::string, double> ranges);
    void readRows(const Yaml& block, const Yaml& rows);
    void readGroup(const Yaml& block, const Yaml& rows, std::map<std::string, double> ranges);
    void readRow(const Yaml& block, const Yaml& row, const std::map<std::string, double>& ranges);
    void readChange(const Yaml& block, const Yaml& row);
    void give(Draft& draft, const Yaml& block, const Yaml& row);
    void give(Draft& draft, const std::string& column, const Yaml& value);
    void index(std::size_t draft);

    const Value& value(Draft& draft, const Column& column);
    Value compute(Draft& draft, const Column& column);
    Value convert(Draft& draft, const Column& column, const Yaml& yaml);
    double number(Draft& draft, const Yaml& yaml, bool whole);
    double named(Draft& draft, const std::string& name);
    double of(double id, const std::string& column);
    Words words(const Yaml& yaml);
    Row finish(Draft& draft);
};
