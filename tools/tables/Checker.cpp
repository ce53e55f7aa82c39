#include "Checker.h"

void Checker::checkAll() {
    for (const auto& [name, table] : tables) checkReferences(table);
    checkDecos();
    checkLevels();
    checkLand();
    checkLandCosts();
    checkGoods();
    checkFacilities();
    checkBoxes();
    checkCharacters();
    checkScenes();
    checkNotifications();
    checkSettings();
    checkPresents();
    checkGifts();
    checkTrades();
    checkQuests();
    checkStoreProducts();
    checkPrices();
    checkSecretFlowers();
    checkStart();
    checkPictures();
    checkDrawings();
    checkFamiliesOfTexts();
    checkTemplates();
}

void Checker::checkReferences(const Table& table) {
    for (const Column& column : table.form->columns) {
        if (column.referencedTable.empty()) continue;
        for (const Row& row : table.rows) {
            if (!row.enabled()) continue;
            const Value& value = row[column.name];
            if (column.type == Column::Type::Ints)
                for (double item : value.list) checkReference(row, column, int(item));
            else
                checkReference(row, column, int(value.number));
        }
    }
}

void Checker::checkReference(const Row& row, const Column& column, int value) {
    if (value <= 0 && !column.required) return;
    if (!exists(column.referencedTable, column.referencedColumn, value))
        fault(row, column.name + ": there is no " + column.referencedTable + " " + text(value));
}

bool Checker::exists(const std::string& tableName, const std::string& column, int value) {
    auto [values, isNew] = known.try_emplace({tableName, column});
    if (isNew)
        for (const Row& row : table(tableName).rows)
            if (row.enabled()) values->second.insert(row.number(column));
    return values->second.contains(value);
}

// Of several rows with the same id, the first counts, as in the game.
const Row* Checker::find(const std::string& tableName, int id) {
    auto [rows, isNew] = byId.try_emplace(tableName);
    if (isNew)
        for (const Row& row : table(tableName).rows) rows->second.emplace(row.id(), &row);
    auto row = rows->second.find(id);
    return row == rows->second.end() ? nullptr : row->second;
}

const Row* Checker::findByText(const std::string& tableName, const std::string& column,
                               const std::string& value) const {
    for (const Row& row : table(tableName).rows)
        if (row[column].text == value) return &row;
    return nullptr;
}

void Checker::require(const Row& row, const std::string& what, const std::string& tableName, int id) {
    if (!exists(tableName, "id", id)) fault(row, what + ": there is no " + tableName + " " + text(id));
}

void Checker::checkNoGaps(const std::string& tableName) {
    const Table& counted = table(tableName);
    for (int id = 1; id <= int(counted.rows.size()); ++id)
        if (!exists(tableName, "id", id))
            fault(counted, tableName + " must count from 1 without a gap, " + text(id) + " is missing");
}

void Checker::checkSettings() {
    const Table& settings = table("setting");
    std::map<std::string, const Row*> byKey;
    for (const Row& row : settings.rows)
        if (!byKey.emplace(row["key"].text, &row).second)
            fault(row, "there are two rows for " + row["key"].text);
    for (const Column& needed : settings.form->requiredSettings) {
        auto found = byKey.find(needed.name);
        if (found == byKey.end()) {
            fault(settings, "the game needs the setting " + needed.name);
            continue;
        }
        if (needed.referencedTable.empty()) continue;
        const Row& row = *found->second;
        if (needed.type == Column::Type::Int) checkReference(row, needed, row.number("value"));
        for (double id : row["value_x"].list) checkReference(row, needed, int(id));
    }
}
