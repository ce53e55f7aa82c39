#pragma once

#include <string>
#include <vector>

#include "Table.h"
#include "Texts.h"

// Everything that lies in content/tables and content/texts.
class Content {
public:
    Content(const std::string& folder, Faults& faults);  // throws runtime_error where a file can't be read

    Tables tables;
    Texts texts;
    Yaml pictures;                                                  // table: {row: icon}
    const std::vector<TableForm>& forms() const { return schema; }  // in the order of the schema

private:
    std::vector<TableForm> schema;
};
