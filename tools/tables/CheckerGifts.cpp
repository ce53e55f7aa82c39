// Checks that whatever players can hold or collect comes to them from somewhere.
#include <algorithm>

#include "Checker.h"
#include "core/records/PresentType.h"

struct Checker::Collected {
    std::string table;
    PresentType present;  // the kind of present that brings it; NONE: none does
    std::string fault;
    std::string column = "id";  // by which other tables name it
};

void Checker::checkGifts() {
    using enum PresentType;
    static const Collected all[] = {
        {"item", ITEM, "nothing brings item "},
        {"deco", DECO, "nothing brings deco "},
        {"card", CARD, "nothing brings card "},
        {"profile_icon", PROFILE_ICON, "nothing brings profile_icon "},
        {"chara_dress", DRESS_UP, "nothing brings chara_dress "},
        {"box", PRESENT_BOX, "nothing brings box "},
        {"event_script", CHARA_TALK, "nothing tells story ", "event_group_id"},
        {"secret_flower", NONE, "nothing grows into secret_flower "},
        {"secret_flower_growth", NONE, "nothing grows on to secret_flower_growth "}};
    for (const Collected& what : all) {
        std::set<int> given = findGiven(what);
        for (const Row& row : table(what.table).rows)
            if (row.enabled() && !comesByItself(what.table, row) &&
                given.insert(row.number(what.column)).second)
                fault(row, what.fault + text(row.number(what.column)));
    }
}

// The ids that players can get, by presents, or by columns and settings marked as `gives`. For a scene, any
// column that names it is enough.
std::set<int> Checker::findGiven(const Collected& what) {
    std::set<int> given;
    eachPresent([&](const Row&, int kind, int id) {
        if (PresentType(kind) == what.present) given.insert(id);
    });
    auto gives = [&](const Column& column) {
        return column.referencedTable == what.table &&
               (column.gives || what.present == PresentType::CHARA_TALK);
    };
    auto add = [&](const Value& value) {
        given.insert(int(value.number));
        given.insert(value.list.begin(), value.list.end());
    };
    for (const auto& [name, giver] : tables)
        for (const Column& column : giver.form->columns)
            for (std::size_t i = 0; gives(column) && i < giver.rows.size(); ++i)
                if (giver.rows[i].enabled()) add(giver.rows[i][column.name]);
    for (const Column& key : table("setting").form->requiredSettings)
        if (const Row* row = gives(key) ? findByText("setting", "key", key.name) : nullptr)
            for (const char* column : {"value", "value_x"}) add((*row)[column]);
    return given;
}

// Whether every player gets the row's thing in the course of the game, without another row that gives it.
bool Checker::comesByItself(const std::string& tableName, const Row& row) {
    constexpr int facility = 1;  // the column type of the table deco
    if (tableName == "item") return row.number("type") == GOODS;
    if (tableName == "card") return find("deco", row.id());  // comes with the deco of the same id
    if (tableName == "chara_dress") return row.number("is_default_dress");
    if (tableName == "box") return row.number("lottery_num") || row.number("lottery_quest_num");
    if (tableName == "secret_flower_growth") {
        const Row* form = find("secret_flower", row.number("secret_flower_id"));
        return form && form->number("grade") == 1;
    }
    if (tableName != "deco") return false;
    // Boxes hold every original deco that isn't limited, and the rest of its family grows from it.
    // Facilities come with levels, but their other looks must be given.
    bool isOrigin = !row.number("origin_deco_id") && !row.number("arrange_base_deco_id");
    return row.number("type") == facility ? isOrigin : !isOrigin || !row.number("limited");
}
