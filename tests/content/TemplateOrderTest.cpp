#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "engine/scene/ContentIndex.h"

namespace {

// A template extends only what its feature sees in src. CMakeLists.txt says which folders see which, from the
// lowest to the highest: subsystem(features/shop SEES features/inventory).
class TemplateOrder : public testing::Test {
protected:
    void SetUp() override {
        std::ifstream lists(SOURCE_DIR "/CMakeLists.txt");
        for (std::string line; std::getline(lists, line);) {
            if (!line.starts_with("subsystem(")) continue;
            std::istringstream words(line.substr(line.find('(') + 1, line.find(')') - line.find('(') - 1));
            std::string folder, seen;
            words >> folder;
            std::set<std::string>& below = sight[folder] = {folder};
            while (words >> seen) below.insert(sight[seen].begin(), sight[seen].end());
        }
        templates.add(SOURCE_DIR "/content/templates");
    }

    std::string FolderOf(const ContentIndex::Definition& of) const {
        std::string folder = std::filesystem::path(of.file).parent_path().filename();
        return sight.contains(folder) ? folder : "features/" + folder;
    }
    bool Sees(const std::string& folder, const std::string& other) const {
        if (folder == other || folder == "features/game") return true;
        auto known = sight.find(folder);
        return known == sight.end() ? sight.contains(other) : known->second.contains(other);
    }
    void Check(const ContentIndex::Definition& definition, const Yaml& in) const {
        if (const Yaml* base = in.kind == Yaml::Mapping ? in.find("extends") : nullptr) {
            std::string from = FolderOf(definition), to = FolderOf(*templates.find(base->text));
            EXPECT_TRUE(Sees(from, to)) << definition.file << ":" << base->line << ": " << base->text
                                        << " is in " << to << ", which " << from << " doesn't see";
        }
        for (const Yaml& item : in.items) Check(definition, item);
    }

    std::map<std::string, std::set<std::string>> sight;  // what each folder of CMakeLists.txt sees
    ContentIndex templates;
};

}  // namespace

TEST_F(TemplateOrder, IsThatOfTheFeatures) {
    for (auto& [name, definition] : templates.all()) Check(definition, definition.read());
}
