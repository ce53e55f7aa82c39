#include "engine/scene/ContentIndex.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Error.h"

namespace files = std::filesystem;

Yaml ContentIndex::Definition::read() const {
    Yaml all = parseYaml(text, file, line);
    return all.kind == Yaml::Mapping ? all.items.at(1) : Yaml{.line = line};
}

const ContentIndex::Definition* ContentIndex::find(const std::string& name) const {
    auto at = definitions.find(name);
    return at == definitions.end() ? nullptr : &at->second;
}

void ContentIndex::add(const std::string& folderOrFile) {
    if (!files::is_directory(folderOrFile)) return addFile(folderOrFile);
    for (auto& entry : files::recursive_directory_iterator(folderOrFile))
        if (entry.path().extension() == ".yaml") addFile(entry.path().string());
}

// A definition reaches from its name at the left edge to the next.
void ContentIndex::addFile(const std::string& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw Error(file + " can't be read");
    std::stringstream whole;
    whole << in.rdbuf();
    std::string text = whole.str();
    Definition* open = nullptr;
    std::size_t begin = 0;
    int line = 1;
    for (std::size_t at = 0, end; at < text.size(); at = end + 1, ++line) {
        end = std::min(text.find('\n', at), text.size());
        if (std::string(" #\t\r\n").find(text[at]) != std::string::npos) continue;
        std::size_t colon = text.find(':', at);
        if (colon >= end) failAt(file, line, "a name with a colon should stand at the left edge");
        if (open) open->text = text.substr(begin, at - begin);
        std::string name = text.substr(at, colon - at);
        auto [known, isNew] = definitions.try_emplace(name, Definition{file, line, {}});
        if (!isNew) failAt(file, line, name + " is defined in " + known->second.file + ", too");
        open = &known->second;
        begin = at;
    }
    if (open) open->text = text.substr(begin);
}
