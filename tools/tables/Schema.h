#pragma once

#include <string>
#include <vector>

#include "Yaml.h"

// A column of a table, as schema.yaml declares it.
struct Column {
    enum class Type { Int, Float, Bool, Text, Ints, Floats };

    std::string name;
    Type type = Type::Int;
    std::string referencedTable = {};  // the table whose rows its values name; empty: none
    std::string referencedColumn = "id";
    bool required = false;
    bool gives = false;  // players get the row that it names
};

// A column that holds texts in all languages. They go into the game's texts, not into the table.
struct WordsColumn {
    std::string name;
    std::string key;  // the texts' key, with # for the row's id
};

// What schema.yaml declares of a table; its first lines tell what each part means.
struct TableForm {
    std::string name;
    std::string file;  // the name of the packed table, without .json
    bool pictures = false;
    std::vector<Column> columns = {};
    std::vector<WordsColumn> words = {};
    std::vector<Column> requiredSettings = {};  // only of the table setting: the rows that the game needs

    const Column* find(const std::string& column) const;
    const WordsColumn* findWords(const std::string& column) const;
};

std::vector<TableForm> readSchema(const Yaml& schema);  // throws runtime_error with the place
