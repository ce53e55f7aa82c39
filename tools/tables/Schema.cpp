/*
 * Turns the parsed schema into TableForms, one per top-level entry and in the file's order.
 * readSchema hands each entry to readForm, which reads columns and required settings alike through
 * readColumn. The first bad declaration throws with its file and line, so a caller gets the whole
 * schema or nothing. The two lookups return pointers into the form's own vectors, which hold only
 * while those vectors are left unchanged.
 */
#include "Schema.h"

#include <map>
#include <sstream>
#include <stdexcept>

const Column* TableForm::find(const std::string& column) const {
    for (const Column& c : columns)
        if (c.name == column) return &c;
    return nullptr;
}
const WordsColumn* TableForm::findWords(const std::string& column) const {
    for (const WordsColumn& w : words)
        if (w.name == column) return &w;
    return nullptr;
}

[[noreturn]] static void fail(const Place& place, const std::string& what) {
    throw std::runtime_error(place.file + ":" + std::to_string(place.line) + ": " + what);
}

// Reads a declaration such as "int > deco required" or "ints > event_script.event_group_id".
static Column readColumn(const Yaml& declared) {
    static const std::map<std::string, Column::Type> types = {
        {"int", Column::Type::Int},   {"float", Column::Type::Float}, {"bool", Column::Type::Bool},
        {"text", Column::Type::Text}, {"ints", Column::Type::Ints},   {"floats", Column::Type::Floats}};
    std::istringstream words(declared.text);
    std::string type, arrow, reference;
    // These three words go by position, so required and gives count only from the fourth word on.
    // After a bare "int", arrow and reference stay empty.
    words >> type >> arrow >> reference;
    if (!types.contains(type))
        fail(declared.place, "column " + declared.key + " has no known type: " + declared.text);
    Column column{.name = declared.key, .type = types.at(type)};
    for (std::string word; words >> word;) {
        if (word == "required")
            column.required = true;
        else if (word == "gives")
            column.gives = true;
        else
            fail(declared.place, "column " + declared.key + " has no use for the word " + word);
    }
    std::size_t dot = reference.find('.');
    // "event_script.event_group_id" is cut at its dot into table and column. Without a dot, as in
    // "deco", substr takes the whole word and the column stays id. An empty reference leaves the
    // table empty, which means none.
    column.referencedTable = reference.substr(0, dot);
    if (dot != std::string::npos) column.referencedColumn = reference.substr(dot + 1);
    return column;
}

static TableForm readForm(const Yaml& declared) {
    const Yaml* file = declared.find("file");
    const Yaml* columns = declared.find("columns");
    if (!file || !columns) fail(declared.place, "table " + declared.key + " needs file and columns");
    // The mere presence of pictures counts, whatever its value.
    TableForm form{
        .name = declared.key, .file = file->text, .pictures = declared.find("pictures") != nullptr};
    for (const Yaml& column : columns->items) form.columns.push_back(readColumn(column));
    if (const Yaml* words = declared.find("words"))
        for (const Yaml& column : words->items) form.words.push_back({column.key, column.text});
    if (const Yaml* keys = declared.find("keys"))
        for (const Yaml& key : keys->items) form.requiredSettings.push_back(readColumn(key));
    return form;
}

std::vector<TableForm> readSchema(const Yaml& schema) {
    std::vector<TableForm> forms;
    for (const Yaml& declared : schema.items) forms.push_back(readForm(declared));
    return forms;
}
