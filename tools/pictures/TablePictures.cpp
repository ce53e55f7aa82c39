#include "TablePictures.h"

#include <algorithm>
#include <set>

namespace {

constexpr double itemSize = 128, thumbSize = 120;
constexpr double farmDensity = 1.2;  // the farm is seen from a little further away

struct Page {
    const char *name, *bundle;
};
constexpr Page decos{"decos", "internal"}, shops{"decos_shops", "internal"},
    buildings{"decos_buildings", "internal"};
constexpr Page thumbs{"thumbs", "deco"}, items{"items", "internal"};

Recipe recipeFor(const YamlNode& where, std::string name, Page page, Layer layer) {
    Recipe recipe{
        .name = std::move(name), .page = page.name, .bundle = page.bundle, .density = 1.5, .where = where};
    recipe.layers = {std::move(layer)};
    return recipe;
}

// A row's values by column. A row lists them in the order of `columns`, may end in a map with further ones,
// or is such a map itself. Lists are names in several languages and are left out.
std::map<std::string, std::string> values(const std::vector<YamlNode>& columns, const YamlNode& row) {
    std::map<std::string, std::string> found;
    const auto take = [&](const std::string& name, const YamlNode& value) {
        if (!value.isList()) found[name] = value.text();
    };
    const auto cells = row.isMap() ? std::vector{row} : row.items();
    for (size_t i = 0; i < cells.size(); ++i) {
        if (cells[i].isMap())
            for (const auto& [name, value] : cells[i].entries()) take(name, value);
        else if (i < columns.size())
            take(columns[i].text(), cells[i]);
        else
            row.fail("has more values than there are columns");
    }
    return found;
}

// Decos up to level 2: the tutorial shows them before anything is downloaded.
constexpr Page firstThumbs{"thumbs_first", "internal"};
std::set<std::string> firstDecos(const std::filesystem::path& file) {
    std::set<std::string> found;
    for (const YamlNode& group : YamlNode::read(file).items()) {
        const auto columns = group.find("columns");
        for (const YamlNode& row : group["rows"].items()) {
            auto deco = values(columns ? columns->items() : std::vector<YamlNode>{}, row);
            if (!deco["unlock_lv"].empty() && std::stoi(deco["unlock_lv"]) <= 2) found.insert(deco["id"]);
            const std::string base = deco["id"].substr(0, deco["id"].size() - 1) + "0";
            if (deco["unlock_lv"].empty() && found.contains(base)) found.insert(deco["id"]);  // a variant
        }
    }
    return found;
}

void addDeco(const YamlNode& row, std::map<std::string, std::string> looks, bool isFirst,
             std::map<std::string, Recipe>& recipes) {
    const std::string name = "deco_" + looks["id"], kind = looks["id"].substr(0, 3);
    Layer layer{.source = looks["icon"]};
    if (recipes.contains(looks["drawing"])) {
        layer = {.kind = Layer::Kind::Picture, .source = looks["drawing"]};
    } else {
        layer.width = std::stod(looks["width"]);
        layer.shadow = 1;
        // Feet stand a little in front of the middle of the ground that they cover.
        layer.places[0].y =
            (looks["offset_y"].empty() ? 0 : std::stod(looks["offset_y"])) - *layer.width * 0.09;
    }
    // Ids of kitchens begin with 104, those of buildings with 2.
    Recipe standing = recipeFor(row, name, kind == "104" ? shops : kind[0] == '2' ? buildings : decos, layer);
    standing.stands = true;
    standing.density = farmDensity;
    recipes.emplace(name, standing);

    const std::string thumb = "deco_thumb_" + looks["id"];
    const Layer small{.kind = Layer::Kind::Picture, .source = name, .width = thumbSize, .height = thumbSize};
    Recipe thumbnail = recipeFor(row, thumb, isFirst ? firstThumbs : thumbs, small);
    thumbnail.width = thumbnail.height = thumbSize;
    recipes.emplace(thumb, thumbnail);
}

void addIcon(const std::string& name, const YamlNode& icon, std::map<std::string, Recipe>& recipes) {
    const Layer layer{.source = icon.text(), .width = itemSize, .height = itemSize};
    Recipe recipe = recipeFor(icon, name, items, layer);
    recipe.width = recipe.height = itemSize;
    recipes.emplace(name, recipe);
}

// An icon in the middle of its kind's frame: album cards, profile pictures.
void addFramed(const std::string& name, const YamlNode& icon, const Recipe& frame,
               std::map<std::string, Recipe>& recipes) {
    const double width = frame.width.value_or(itemSize), height = frame.height.value_or(itemSize);
    Recipe recipe = recipeFor(icon, name, {frame.page.c_str(), frame.bundle.c_str()},
                              {.kind = Layer::Kind::Picture, .source = frame.name});
    recipe.layers[0].width = width;
    recipe.layers[0].height = height;
    recipe.layers.push_back({.source = icon.text(), .width = width * 0.66, .height = width * 0.66});
    recipe.width = width;
    recipe.height = height;
    recipe.density = frame.density;
    recipes.emplace(name, recipe);
}

}  // namespace

void addTablePictures(const std::filesystem::path& tables, std::map<std::string, Recipe>& recipes) {
    if (const auto file = tables / "deco_looks.yaml"; std::filesystem::exists(file)) {
        const YamlNode looks = YamlNode::read(file);
        const auto columns = looks["columns"].items();
        const auto names = tables / "deco.yaml";
        const auto first = std::filesystem::exists(names) ? firstDecos(names) : std::set<std::string>{};
        for (const YamlNode& row : looks["rows"].items()) {
            auto look = values(columns, row);
            addDeco(row, look, first.contains(look["id"]), recipes);
        }
    }
    if (const auto file = tables / "pictures.yaml"; std::filesystem::exists(file))
        for (const auto& [table, rows] : YamlNode::read(file).entries())
            for (const auto& [row, icon] : rows.entries()) {
                // The game calls the pictures of boxes present_box_ID.
                const std::string kind = table == "box" ? "present_box_" : table + "_";
                // The frame card_thumb_frame makes the pictures card_thumb_ID.
                for (const std::string& frame : {table + "_frame", table + "_thumb_frame"})
                    if (const auto found = recipes.find(frame); found != recipes.end())
                        addFramed(frame.substr(0, frame.size() - 5) + row, icon, found->second, recipes);
                if (!recipes.contains(kind + row)) addIcon(kind + row, icon, recipes);
            }
}
