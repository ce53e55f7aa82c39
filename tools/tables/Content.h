#pragma once

#include <set>
#include <string>
#include <vector>

#include "Table.h"
#include "Texts.h"

// Everything that lies in content/tables and content/texts, and what is drawn in content/pictures.
class Content {
public:
    Content(const std::string& folder, Faults& faults);  // throws runtime_error where a file can't be read

    Tables tables;
    Texts texts;
    Yaml pictures;                                                  // table: {row: icon}
    std::set<std::string> animations;                               // their names
    std::set<std::string> drawings;                                 // the names of all others
    std::vector<Yaml> textKeys;                                     // that templates name
    const std::vector<TableForm>& forms() const { return schema; }  // in the order of the schema

private:
    std::vector<TableForm> schema;
};
