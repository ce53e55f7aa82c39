#pragma once

#include <map>
#include <string>

#include "engine/scene/Yaml.h"

// The definitions in YAML files: all top-level keys, by name. Adding a file only finds these names. A
// definition is parsed by `read`, so that a game with hundreds of them starts at once.
class ContentIndex {
public:
    struct Definition {
        std::string file;
        int line;
        std::string text;
        Yaml read() const;  // its value
    };
    void add(const std::string& folderOrFile);  // of a folder, all .yaml files below it
    const Definition* find(const std::string& name) const;
    const std::map<std::string, Definition>& all() const { return definitions; }

private:
    void addFile(const std::string& file);
    std::map<std::string, Definition> definitions;
};
