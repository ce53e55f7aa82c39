#pragma once

#include <map>
#include <string>

#include "Table.h"

// The game's texts by key: those of the text files and those that stand beside the rows they name.
class Texts {
public:
    explicit Texts(Faults& theFaults) : faults(theFaults) {}
    void addFile(const Yaml& file);  // key: [ja, en, zh_tw]
    void addRows(const Table& table);
    bool contains(const std::string& key) const { return all.contains(key); }
    Table table(const TableForm& form) const;

private:
    struct Text {
        Words words;
        Place place;
    };
    Faults& faults;
    std::map<std::string, Text> all;

    void add(const std::string& key, const Words& words, const Place& place);
};
