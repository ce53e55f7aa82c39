#include "Content.h"

#include <algorithm>
#include <filesystem>

#include "TableReader.h"

namespace fs = std::filesystem;

static std::vector<fs::path> textFiles(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".yaml") files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

Content::Content(const std::string& folder, Faults& faults)
    : texts(faults),
      pictures(readYaml(folder + "/tables/pictures.yaml", "tables/pictures.yaml")),
      schema(readSchema(readYaml(folder + "/tables/schema.yaml", "tables/schema.yaml"))) {
    for (const fs::path& file : textFiles(folder + "/texts"))
        texts.addFile(readYaml(file, "texts/" + file.filename().string()));
    for (const TableForm& form : schema) {
        if (form.name == "localize") continue;
        std::string file = "tables/" + form.name + ".yaml";
        Table table = TableReader(form, faults).read(readYaml(folder + "/" + file, file));
        texts.addRows(table);
        tables[form.name] = std::move(table);
    }
    for (const TableForm& form : schema)
        if (form.name == "localize") tables[form.name] = texts.table(form);
}
