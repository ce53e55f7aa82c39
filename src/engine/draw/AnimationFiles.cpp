#include "engine/draw/AnimationFiles.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <utility>

#include "engine/base/Error.h"

namespace {

constexpr int linesOfFile = 1'000'000;  // lines of the second file are counted from here, and so on

struct Definition {
    std::string file;  // where `yaml` is still to be read from; empty once it was read
    Yaml yaml;
    enum { Alone, Joining, Joined } state = Alone;  // Joined: `extends` was applied
};
std::vector<std::string> files;
std::map<std::string, Definition> definitions;

std::string readFile(const std::string& file) {
    std::ifstream in(file);
    std::stringstream text;
    text << in.rdbuf();
    return text.str();
}
Yaml parse(const std::string& file) {
    files.push_back(file);
    return parseYaml(readFile(file), file, 1 + int(files.size() - 1) * linesOfFile);
}

Yaml& valueOf(Yaml& mapping, const Yaml& key) {
    for (std::size_t i = 0; i + 1 < mapping.items.size(); i += 2)
        if (mapping.items[i].text == key.text) return mapping.items[i + 1];
    if (mapping.kind != Yaml::Mapping) {
        mapping.kind = Yaml::Mapping;
        mapping.text.clear();
    }
    mapping.items.push_back(key);
    mapping.items.push_back({});
    return mapping.items.back();
}

// Merges the mapping `with` into `base`, down to `depth` levels. Deeper values are replaced as a whole.
// An empty value in place of a mapping changes nothing.
void change(Yaml& base, const Yaml& with, int depth) {
    if (depth == 0 || with.kind != Yaml::Mapping) {
        if (depth == 0 || !with.empty()) base = with;
        return;
    }
    for (std::size_t i = 0; i + 1 < with.items.size(); i += 2)
        change(valueOf(base, with.items[i]), with.items[i + 1], depth - 1);
}

void join(Definition& definition) {
    if (!definition.file.empty()) definition.yaml = parse(std::exchange(definition.file, ""));
    if (definition.state == Definition::Joined) return;
    const Yaml own = definition.yaml;
    if (own.kind != Yaml::Mapping) AnimationFiles::fail(own, "an animation set has parts and clips");
    if (definition.state == Definition::Joining) AnimationFiles::fail(own, "it builds on itself");
    definition.state = Definition::Joining;
    if (const Yaml* base = own.find("extends")) {
        auto found = definitions.find(base->text);
        if (found == definitions.end())
            AnimationFiles::fail(*base, "there is no animation set " + base->text);
        join(found->second);
        definition.yaml = found->second.yaml;
        definition.yaml.line = own.line;
        for (std::size_t i = 0; i + 1 < own.items.size(); i += 2) {
            const std::string& key = own.items[i].text;
            int depth = key == "parts" ? 2 : key == "skins" ? 3 : key == "clips" ? 1 : 0;
            change(valueOf(definition.yaml, own.items[i]), own.items[i + 1], depth);
        }
    }
    definition.state = Definition::Joined;
}

// Whether the file holds several sets. Their names are only known after reading it, while a single set has
// the name of its file.
bool holdsSeveral(const std::string& file) {
    std::ifstream in(file);
    std::string line;
    while (std::getline(in, line))
        if (!line.empty() && line[0] != '#') return line.starts_with("sets:");
    return false;
}

}  // namespace

void AnimationFiles::open(const std::string& folder) {
    std::vector<std::filesystem::path> found;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".yaml") found.push_back(entry.path());
    std::sort(found.begin(), found.end());
    for (const auto& file : found) {
        if (!holdsSeveral(file)) {
            definitions[file.stem()] = {file, {}, Definition::Alone};
            continue;
        }
        Yaml all = parse(file);
        const Yaml& sets = *all.find("sets");
        for (std::size_t i = 0; i + 1 < sets.items.size(); i += 2)
            definitions[sets.items[i].text] = {"", sets.items[i + 1], Definition::Alone};
    }
}

const Yaml* AnimationFiles::find(const std::string& name) {
    auto found = definitions.find(name);
    if (found == definitions.end()) return nullptr;
    join(found->second);
    return &found->second.yaml;
}

std::vector<std::string> AnimationFiles::names() {
    std::vector<std::string> all;
    for (const auto& [name, definition] : definitions) all.push_back(name);
    return all;
}

std::string AnimationFiles::mistake(const Yaml& at, const std::string& what) {
    std::size_t file = std::size_t(at.line / linesOfFile);
    return (file < files.size() ? files[file] : "?") + ":" + std::to_string(at.line % linesOfFile) + ": " +
           what;
}
void AnimationFiles::fail(const Yaml& at, const std::string& what) { throw Error(mistake(at, what)); }
