// pictures CONTENT PACKAGES OUTPUT [--sheets FOLDER]
// Paints every picture that the lists in CONTENT/pictures and the tables name, and packs them for the game.
#include <exception>
#include <filesystem>
#include <iostream>
#include <map>
#include <set>

#include "AnimationSets.h"
#include "Atlas.h"
#include "ContactSheet.h"
#include "Files.h"
#include "Painter.h"
#include "PaintingStore.h"
#include "ParallelFor.h"
#include "Png.h"
#include "TablePictures.h"

namespace {

std::map<std::string, std::string> readPalette(const std::filesystem::path& file) {
    std::map<std::string, std::string> colours;
    for (const auto& [name, colour] : YamlNode::read(file).entries()) colours[name] = colour.text();
    return colours;
}

std::map<std::string, Recipe> readRecipes(const std::filesystem::path& folder) {
    std::map<std::string, Recipe> recipes;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() != ".yaml" || entry.path().filename() == "palette.yaml") continue;
        const YamlNode list = YamlNode::read(entry.path());
        list.only({"page", "bundle", "density", "each", "pictures"});
        for (const auto& [name, node] : list["pictures"].entries())
            if (!recipes.emplace(name, Recipe::read(name, node, list)).second)
                node.fail("there is a picture '" + name + "' already");
    }
    return recipes;
}

// A hash of this tool's sources and cairo's version, the same in every kind of build. When it changes, all
// pictures are painted anew.
std::string versionOf(const std::filesystem::path& sources) {
    std::set<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(sources)) files.insert(entry.path());
    std::string all = cairo_version_string();
    for (const auto& file : files) all += readFile(file);
    return fingerprint(all);
}

// Pictures that the server offers one by one: each is a file of its own.
void writeLoose(const std::vector<Painting>& paintings, const std::filesystem::path& folder) {
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    for (const Painting& painting : paintings)
        writeIfDifferent(folder / (painting.name + ".png"), asPng(painting.bitmap.unpack()));
}

void run(const std::filesystem::path& content, const std::filesystem::path& packages,
         const std::filesystem::path& output, const std::filesystem::path& sheets) {
    const auto drawings = content / "pictures";
    const Sources sources(drawings, packages, readPalette(drawings / "palette.yaml"));
    auto recipes = readRecipes(drawings);
    addTablePictures(content / "tables", recipes);
    const AnimationSets figures(content / "animations");
    figures.checkPictures(recipes);
    PaintingStore store(versionOf(content / "../tools/pictures"));
    const Painter painter(sources, recipes, figures, store);

    std::vector<const Recipe*> all;
    for (const auto& [name, recipe] : recipes)
        if (!recipe.page.empty()) all.push_back(&recipe);
    std::vector<Painting> paintings(all.size());
    parallelFor(all.size(), [&](size_t i) { paintings[i] = painter.paint(*all[i]); });
    store.forgetOld();

    if (!sheets.empty()) writeContactSheets(paintings, sheets);
    Atlas atlas;
    std::vector<Painting> loose;
    for (Painting& painting : paintings)
        if (painting.bundle == "web")
            loose.push_back(std::move(painting));
        else
            atlas.add(std::move(painting));
    writeLoose(loose, output.parent_path() / "web");
    atlas.write(output, output.parent_path() / "bundles", store);
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 4 && !(count == 6 && std::string(arguments[4]) == "--sheets")) {
        std::cerr << "pictures CONTENT PACKAGES OUTPUT [--sheets FOLDER]\n";
        return 2;
    }
    try {
        run(arguments[1], arguments[2], arguments[3], count == 6 ? arguments[5] : "");
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
