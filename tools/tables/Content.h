#pragma once

#include <set>
#include <string>
#include <vector>

#include "Table.h"
#include "Texts.h"

// Everything in content/tables and content/texts, except for texts/long, and the names of pictures,
// animations and text keys that the rest of the content has.
class Content {
public:
    Content(const std::string& folder, Faults& faults);  // throws runtime_error where a file can't be read

    Tables tables;
    Texts texts;
    Yaml pictures;                     // the file pictures.yaml: {table: {row: icon}}
    std::set<std::string> animations;  // names of the animation sets
    std::set<std::string> drawings;    // names of the pictures in content/pictures
    std::vector<Yaml> textKeys;        // the keys of texts that templates use
    const std::vector<TableForm>& forms() const { return schema; }  // in the order of the schema

private:
    std::vector<TableForm> schema;
};
