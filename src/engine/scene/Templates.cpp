#include "engine/scene/Templates.h"

#include <algorithm>
#include <map>

#include "engine/scene/ContentIndex.h"
#include "engine/scene/Template.h"

struct Entry {
    std::unique_ptr<Template> made;
    std::string mistake;  // why its tree can't be made; empty if it can
    bool inWork = false;
};
static ContentIndex content;
static std::map<std::string, Entry> entries;
static std::vector<Template*> withoutValues;

void loadTemplates(const std::string& folderOrFile) { content.add(folderOrFile); }
bool hasTemplate(const std::string& name) { return content.find(name); }
List<std::string> templateNames() {
    List<std::string> names;
    for (auto& [name, definition] : content.all()) names.add(name);
    return names;
}

static void makeTree(Entry& entry, const std::string& name, const ContentIndex::Definition& definition) {
    entry.inWork = true;
    try {
        entry.made = std::make_unique<Template>(name, definition);
        entry.made->makeTree();
        withoutValues.push_back(entry.made.get());
    } catch (const std::exception& e) {
        entry.mistake = e.what();
    }
    entry.inWork = false;
}

Template* templateTree(const std::string& name) {
    const ContentIndex::Definition* definition = content.find(name);
    if (!definition) return nullptr;
    Entry& entry = entries[name];
    if (entry.inWork) failAt(definition->file, definition->line, name + " extends itself");
    if (!entry.made) makeTree(entry, name, *definition);
    if (!entry.mistake.empty()) throw Error(entry.mistake);
    return entry.made.get();
}

// Sets the values of all templates whose objects and components were made without any. That may bring in
// further templates.
static std::vector<std::string> setAllValues() {
    std::vector<std::string> mistakes;
    while (!withoutValues.empty()) {
        Template* next = withoutValues.back();
        withoutValues.pop_back();
        try {
            next->setValues();
        } catch (const std::exception& e) {
            mistakes.push_back(e.what());
        }
    }
    return mistakes;
}

Handle<Object> findTemplate(const std::string& name) {
    Template* found = templateTree(name);
    for (auto& mistake : setAllValues()) logError(mistake);
    if (!found) return nullptr;
    found->setValues();  // throws if this template has a mistake
    return found->object();
}

std::string checkTemplates() {
    std::vector<std::string> mistakes;
    for (auto& name : templateNames()) {
        try {
            templateTree(name);
        } catch (const std::exception& e) {
            mistakes.push_back(e.what());
        }
        for (auto& mistake : setAllValues()) mistakes.push_back(mistake);
    }
    std::sort(mistakes.begin(), mistakes.end());
    // Each template that extends a faulty one repeats its mistake, but it is listed only once.
    mistakes.erase(std::unique(mistakes.begin(), mistakes.end()), mistakes.end());
    std::string text;
    for (auto& mistake : mistakes) text += mistake + "\n";
    return text;
}
