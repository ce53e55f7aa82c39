#include "Content.h"

#include <algorithm>
#include <filesystem>

#include "TableReader.h"

namespace fs = std::filesystem;

static std::vector<fs::path> listsIn(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".yaml") files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

// Finds the keys of texts in a template: the values of fields that end in Key, such as textKey.
static void findTextKeys(const Yaml& in, std::vector<Yaml>& found) {
    if (in.kind == Yaml::Kind::Scalar && in.key.ends_with("Key") && !in.text.empty()) found.push_back(in);
    for (const Yaml& item : in.items) findTextKeys(item, found);
}

Content::Content(const std::string& folder, Faults& faults)
    : texts(faults),
      pictures(readYaml(folder + "/tables/pictures.yaml")),
      schema(readSchema(readYaml(folder + "/tables/schema.yaml"))) {
    for (const fs::path& file : listsIn(folder + "/texts")) texts.addFile(readYaml(file));
    for (const fs::path& file : listsIn(folder + "/pictures")) {
        const Yaml list = readYaml(file);
        if (const Yaml* named = list.find("pictures"))
            for (const Yaml& picture : named->items) drawings.insert(picture.key);
    }
    for (const auto& entry : fs::recursive_directory_iterator(folder + "/animations"))
        if (entry.path().extension() == ".yaml") {
            const Yaml file = readYaml(entry.path());
            if (const Yaml* sets = file.find("sets"))
                for (const Yaml& set : sets->items) animations.insert(set.key);
            else
                animations.insert(entry.path().stem());
        }
    for (const auto& entry : fs::recursive_directory_iterator(folder + "/templates"))
        if (entry.path().extension() == ".yaml") findTextKeys(readYaml(entry.path()), textKeys);
    for (const TableForm& form : schema) {
        if (form.name == "localize") continue;
        Table table = TableReader(form, faults).read(readYaml(folder + "/tables/" + form.name + ".yaml"));
        texts.addRows(table);
        tables[form.name] = std::move(table);
    }
    for (const TableForm& form : schema)
        if (form.name == "localize") tables[form.name] = texts.table(form);
}
