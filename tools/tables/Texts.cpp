/*
 * Collects texts from files and from table rows into one map, where each key stands once. Both
 * ways end in add, which reports empty texts, differing arguments and repeated keys, but still
 * keeps the first text under a key. table() then lists what has been collected so far as rows,
 * sorted by key, so it belongs after the adding.
 */
#include "Texts.h"

#include <set>

static const std::array<std::string, 3> languages = {"ja", "en", "zh_tw"};

void Texts::addFile(const Yaml& file) {
    for (const Yaml& text : file.items) {
        if (text.items.size() == languages.size())
            add(text.key, {text.items[0].text, text.items[1].text, text.items[2].text}, text.place);
        else
            faults.add(text.place, text.key + " is not [Japanese, English, Traditional Chinese]");
    }
}

void Texts::addRows(const Table& table) {
    for (const WordsColumn& column : table.form->words)
        for (const Row& row : table.rows) {
            auto words = row.words.find(column.name);
            if (words == row.words.end()) continue;
            std::string key = column.key;
            // A key such as deco_#_name becomes deco_12_name for id 12. The key must hold a #, or
            // replace throws out_of_range.
            key.replace(key.find('#'), 1, std::to_string(row.id()));
            add(key, words->second, row.place);
        }
}

// The numbers of the arguments that a text takes: {0}, {1:N0}. Doubled braces are plain ones.
static std::set<std::string> arguments(const std::string& text) {
    std::set<std::string> found;
    for (std::size_t at = 0; at < text.size(); ++at) {
        if (text[at] != '{') continue;
        if (at + 1 < text.size() && text[at + 1] == '{') {
            ++at;
            continue;
        }
        // The name ends at a comma, colon or closing brace, so "{1:N0} of {0}" gives 0 and 1. A
        // set ignores order and repetition, so a translation may move or repeat an argument.
        found.insert(text.substr(at + 1, text.find_first_of(",:}", at) - at - 1));
    }
    return found;
}

void Texts::add(const std::string& key, const Words& words, const Place& place) {
    for (std::size_t i = 0; i < languages.size(); ++i) {
        if (words[i].empty()) faults.add(place, key + " has no text in " + languages[i]);
        if (arguments(words[i]) != arguments(words[0]))
            faults.add(place, key + " takes other arguments in " + languages[i] + " than in ja");
    }
    auto [known, isNew] = all.emplace(key, Text{words, place});
    if (!isNew)
        faults.add(place, key + " stands in " + known->second.place.file + ":" +
                              std::to_string(known->second.place.line) + ", too");
}

Table Texts::table(const TableForm& form) const {
    Table table{.form = &form, .file = "texts"};
    for (const auto& [key, text] : all) {
        Row row{.place = text.place, .values = {}};
        row.values["key"].text = key;
        for (std::size_t i = 0; i < languages.size(); ++i) row.values[languages[i]].text = text.words[i];
        table.rows.push_back(std::move(row));
    }
    return table;
}
