/*
 * Reads a table in two passes. First each block turns its ranges, rows and changes into drafts,
 * which only point at the written values; then finish asks value() for each column, and formulas
 * pull in other columns and rows on demand. The key is the exception: index() computes it at once
 * to fill byId, through which changes, like and of find their rows. Drafts point into the Yaml
 * given to read, so it must stay in place until read returns. Faulty values are reported and
 * become zero or empty, so one run can report many.
 */
#include "TableReader.h"

#include <cmath>
#include <cstdlib>
#include <limits>
#include <stdexcept>

#include "Formula.h"

Table TableReader::read(const Yaml& file) {
    if (file.kind == Yaml::Kind::List)
        for (const Yaml& block : file.items) readBlock(block);
    else
        readBlock(file);

    Table table{.form = &form, .file = file.place.file};
    // Only now are all changes in and all rows indexed, so a formula or like may name a row that
    // stands further down.
    for (Draft& draft : drafts) table.rows.push_back(finish(draft));
    return table;
}

void TableReader::readBlock(const Yaml& block) {
    static const std::set<std::string> known = {"columns", "rows",    "defaults", "like",
                                                "each",    "changes", "by"};
    for (const Yaml& part : block.items)
        if (!known.contains(part.key)) faults.add(part.place, "a block has no '" + part.key + "'");
    if (const Yaml* defaults = block.find("defaults"))
        for (const Yaml& value : defaults->items)
            if (!form.find(value.key)) faults.add(value.place, form.name + " has no column " + value.key);

    // Changes come last, so a block can change its own rows and those of the blocks before it, but
    // none of a later block.
    if (const Yaml* each = block.find("each")) readRanges(block, *each, 0, {});
    if (const Yaml* rows = block.find("rows")) readRows(block, *rows);
    if (const Yaml* changes = block.find("changes"))
        for (const Yaml& row : changes->items) readChange(block, row);
}

// Makes a row for each combination of values from ranges such as "0..95 by 5". The first range is the
// outermost loop.
void TableReader::readRanges(const Yaml& block, const Yaml& each, std::size_t at,
                             std::map<std::string, double> ranges) {
    // Each level fixes one range and passes a copy down; the draft is made once all have a value.
    // From x: 0..5 by 5 and y: 1..2 come (0,1), (0,2), (5,1) and (5,2).
    if (at == each.items.size()) {
        drafts.push_back({.place = each.place, .block = &block, .ranges = std::move(ranges)});
        index(drafts.size() - 1);
        return;
    }
    const Yaml& range = each.items[at];
    int first = 0, last = 0, step = 1;
    if (std::sscanf(range.text.c_str(), "%d..%d by %d", &first, &last, &step) < 2 || step < 1) {
        faults.add(range.place, "'" + range.text + "' is no range such as 1..60 or 0..95 by 5");
        return;
    }
    for (int value = first; value <= last; value += step) {
        ranges[range.key] = value;
        readRanges(block, each, at + 1, ranges);
    }
}

void TableReader::readRows(const Yaml& block, const Yaml& rows) {
    const Yaml* by = block.find("by");
    if ((by != nullptr) != (rows.kind == Yaml::Kind::Map)) {
        faults.add(rows.place, "rows are a list, or with 'by' a map of lists");
        return;
    }
    if (by)
        for (const Yaml& group : rows.items)
            readGroup(block, group, {{by->text, std::atoi(group.key.c_str())}});
    else
        readGroup(block, rows, {});
}

void TableReader::readGroup(const Yaml& block, const Yaml& rows, std::map<std::string, double> ranges) {
    for (const Yaml& row : rows.items) {
        // A new map entry starts at 0, so the first row gets 1. Each group has its own copy and
        // begins again at 1.
        ranges["row"] += 1;
        readRow(block, row, ranges);
    }
}

void TableReader::readRow(const Yaml& block, const Yaml& row, const std::map<std::string, double>& ranges) {
    Draft draft{.place = row.place, .block = &block, .ranges = ranges};
    give(draft, block, row);
    drafts.push_back(std::move(draft));
    index(drafts.size() - 1);
}

void TableReader::readChange(const Yaml& block, const Yaml& row) {
    Draft change{.place = row.place, .block = &block};
    give(change, block, row);
    int id = int(value(change, form.columns.front()).number);
    auto changed = byId.find(id);
    if (changed == byId.end()) {
        faults.add(row.place, "there is no row " + std::to_string(id) + " to change");
        return;
    }
    Draft& draft = drafts[changed->second];
    draft.place = row.place;
    // Only the pointers are replaced. Apart from keys and whatever their formulas read, nothing is
    // computed yet, so a formula that uses a changed column will see the new value.
    for (const auto& [column, yaml] : change.given) draft.given[column] = yaml;
}

void TableReader::give(Draft& draft, const Yaml& block, const Yaml& row) {
    if (row.kind == Yaml::Kind::Map) {
        for (const Yaml& value : row.items) give(draft, value.key, value);
        return;
    }
    const Yaml* columns = block.find("columns");
    std::size_t count = columns ? columns->items.size() : 0;
    for (std::size_t i = 0; i < row.items.size(); ++i) {
        // With columns [id, price], the row [7, 40, {land: 2}] gives id 7 and price 40 by position
        // and land 2 by name.
        if (i < count)
            give(draft, columns->items[i].text, row.items[i]);
        else if (i == count && row.items[i].kind == Yaml::Kind::Map)
            for (const Yaml& value : row.items[i].items) give(draft, value.key, value);
        else
            faults.add(row.place, "the row has more values than the block has columns");
    }
    if (row.items.size() < count)
        faults.add(row.place, "the row has fewer values than the block has columns");
}

void TableReader::give(Draft& draft, const std::string& column, const Yaml& value) {
    if (form.find(column) || form.findWords(column))
        draft.given[column] = &value;
    else
        faults.add(value.place, form.name + " has no column " + column);
}

void TableReader::index(std::size_t at) {
    const Column& key = form.columns.front();
    // A table whose first column isn't an Int has no index, so changes, like and of find no row in
    // it.
    if (key.type != Column::Type::Int) return;
    Draft& draft = drafts[at];
    int id = int(value(draft, key).number);
    // emplace keeps the first row under its id; the second is reported but stays among the drafts.
    if (!byId.emplace(id, at).second)
        faults.add(draft.place, "there are two rows with the id " + std::to_string(id));
}

// Computes a column once and keeps the result. The reference stays good while further columns are
// added, because a map doesn't move its entries.
const Value& TableReader::value(Draft& draft, const Column& column) {
    if (auto known = draft.values.find(column.name); known != draft.values.end()) return known->second;
    // With a as "b + 1" and b as "a * 2", asking for a asks for b, which asks for a again while it
    // is still in computing. number() catches this in b's formula, so b becomes 0 and a becomes 1.
    if (!draft.computing.insert(column.name).second)
        throw std::runtime_error(column.name + " is computed from itself");
    Value value = compute(draft, column);
    draft.computing.erase(column.name);
    return draft.values[column.name] = std::move(value);
}

// A column's value is what the row says, or else what the block says for all its rows, or else what the row
// named by `like` has.
Value TableReader::compute(Draft& draft, const Column& column) {
    if (auto given = draft.given.find(column.name); given != draft.given.end())
        return convert(draft, column, *given->second);
    if (auto range = draft.ranges.find(column.name); range != draft.ranges.end())
        return {.number = range->second};
    if (const Yaml* defaults = draft.block->find("defaults"))
        if (const Yaml* value = defaults->find(column.name)) return convert(draft, column, *value);

    const Yaml* like = draft.block->find("like");
    // The model is found through the like column, so that column can't come from the model; the
    // first column must not, or the row would take over the model's id. Comparing addresses works
    // because callers pass columns of form itself.
    if (!like || like->text == column.name || &column == &form.columns.front()) return {};
    int model = int(named(draft, like->text));
    auto found = byId.find(model);
    if (found == byId.end()) {
        faults.add(draft.place, like->text + " " + std::to_string(model) + " has no row to be like");
        return {};
    }
    // The model's result is copied, not its formula: if its price is "level * 10" with level 3,
    // the row gets 30 whatever its own level.
    return value(drafts[found->second], column);
}

Value TableReader::convert(Draft& draft, const Column& column, const Yaml& yaml) {
    using Type = Column::Type;
    bool isList = column.type == Type::Ints || column.type == Type::Floats;
    bool whole = column.type == Type::Int || column.type == Type::Ints;
    if (isList != (yaml.kind == Yaml::Kind::List) || yaml.kind == Yaml::Kind::Map) {
        faults.add(yaml.place, column.name + (isList ? " is a list" : " is a single value"));
        return {};
    }
    Value value;
    if (column.type == Type::Text)
        value.text = yaml.text;
    else if (isList)
        for (const Yaml& item : yaml.items) value.list.push_back(number(draft, item, whole));
    else
        value.number = number(draft, yaml, whole);
    return value;
}

double TableReader::number(Draft& draft, const Yaml& yaml, bool whole) {
    if (yaml.text == "true") return 1;
    if (yaml.text == "false") return 0;
    char* end = nullptr;
    double value = std::strtod(yaml.text.c_str(), &end);
    // Text that strtod doesn't use up, such as "level * 3", is a formula. Empty text leaves
    // nothing over, so it needs its own test.
    if (yaml.text.empty() || *end) {
        try {
            value = ::compute(yaml.text,
                              {.value = [&](const std::string& name) { return named(draft, name); },
                               .of = [&](double id, const std::string& column) { return of(id, column); }});
        } catch (const std::exception& error) {
            faults.add(yaml.place, error.what());
            return 0;
        }
        // A formula's 7.5 becomes 7 in a whole column, while a written 7.5 is left for the check
        // below to report.
        if (whole) value = std::trunc(value);
    }
    // The casts to int elsewhere rely on this range, -2147483647 to 2147483647.
    if (whole && (value != std::trunc(value) || std::abs(value) > std::numeric_limits<int>::max())) {
        faults.add(yaml.place, "'" + yaml.text + "' is no whole number of 32 bits");
        return 0;
    }
    return value;
}

double TableReader::named(Draft& draft, const std::string& name) {
    if (auto range = draft.ranges.find(name); range != draft.ranges.end()) return range->second;
    const Column* column = form.find(name);
    if (!column) throw std::runtime_error(form.name + " has no column " + name);
    return value(draft, *column).number;
}

// A key's formula sees only rows indexed before it; formulas computed from finish reach every
// indexed row.
double TableReader::of(double id, const std::string& name) {
    const Column* column = form.find(name);
    auto found = byId.find(int(id));
    if (id == 0) return 0;  // a column with 0 names no row
    if (!column || found == byId.end())
        throw std::runtime_error("there is no " + name + " of " + std::to_string(int(id)));
    return value(drafts[found->second], *column).number;
}

Words TableReader::words(const Yaml& yaml) {
    if (yaml.items.size() == 3) return {yaml.items[0].text, yaml.items[1].text, yaml.items[2].text};
    faults.add(yaml.place, "a text is [Japanese, English, Traditional Chinese]");
    return {};
}

Row TableReader::finish(Draft& draft) {
    Row row{.place = draft.place, .values = {}};
    // The columns come first because enabled() reads them; a disabled row may lack its words.
    for (const Column& column : form.columns) row.values[column.name] = value(draft, column);
    for (const WordsColumn& column : form.words) {
        auto given = draft.given.find(column.name);
        if (given != draft.given.end())
            row.words[column.name] = words(*given->second);
        else if (row.enabled())
            faults.add(draft.place, "the row has no " + column.name);
    }
    return row;
}
