#include "Recipe.h"

namespace {

constexpr double standingWidth = 108;  // of a standing picture, for each cell that it covers

std::string sourceOf(const YamlNode& node, Layer::Kind& kind) {
    const std::pair<const char*, Layer::Kind> sources[] = {{"icon", Layer::Kind::Icon},
                                                           {"svg", Layer::Kind::Drawing},
                                                           {"picture", Layer::Kind::Picture},
                                                           {"animation", Layer::Kind::Figure}};
    std::string found;
    for (const auto& [key, itsKind] : sources)
        if (const auto value = node.find(key)) {
            if (!found.empty()) value->fail("is one source too many");
            found = value->text();
            kind = itsKind;
        }
    if (found.empty()) node.fail("needs an icon, svg, picture, animation or layers");
    return found;
}

void readSize(const YamlNode& node, std::optional<double>& width, std::optional<double>& height) {
    if (const auto size = node.find("size")) {
        if (size->isList()) {
            const auto sides = size->numbers(2);
            width = sides[0];
            height = sides[1];
        } else {
            width = height = size->number();
        }
    }
    if (const auto given = node.find("width")) width = given->number();
    if (const auto given = node.find("height")) height = given->number();
}

Layer readLayer(const YamlNode& node, bool stands) {
    Layer layer;
    layer.source = sourceOf(node, layer.kind);
    layer.skin = node.text("skin", "");
    layer.clip = node.text("clip", "");
    layer.second = node.number("second", 0);
    readSize(node, layer.width, layer.height);
    if (const auto at = node.find("at")) {
        // One place, or a list of them.
        layer.places.clear();
        const auto parts = at->items();
        for (const YamlNode& place : !parts.empty() && parts[0].isList() ? parts : std::vector{*at}) {
            const auto way = place.numbers(2);
            layer.places.push_back({way[0], way[1]});
        }
    }
    if (const auto values = node.find("with"))
        for (const auto& [name, value] : values->entries()) layer.values[name] = value.text();
    layer.turn = node.number("turn", 0);
    layer.alpha = node.number("alpha", 1);
    layer.shadow = node.number("shadow", stands && layer.kind == Layer::Kind::Icon ? 1 : 0);
    layer.hue = node.number("hue", 0);
    layer.saturation = node.number("saturation", 1);
    layer.light = node.number("light", 1);
    layer.tint = node.text("tint", "");
    layer.flip = node.flag("flip", false);
    if (const auto crop = node.find("crop")) layer.crop = crop->numbers(4);
    if (const auto repeat = node.find("repeat")) {
        const auto counts = repeat->numbers(2);
        layer.columns = static_cast<int>(counts[0]);
        layer.rows = static_cast<int>(counts[1]);
    }
    layer.apart = node.number("apart", 1);
    return layer;
}

}  // namespace

Recipe Recipe::read(const std::string& name, const YamlNode& node, const YamlNode& list) {
    Recipe recipe{
        .name = name, .page = list.text("page", ""), .bundle = list.text("bundle", ""), .where = node};
    recipe.density = list.number("density", 1.5);
    const auto common = list.find("each");
    if (common) {
        readSize(*common, recipe.width, recipe.height);
        recipe.stands = common->find("cells").has_value();
    }
    if (node.isText()) {  // just an icon
        Layer layer{.source = node.text(), .width = recipe.width, .height = recipe.height};
        if (recipe.stands) {
            layer.width = (*common)["cells"].number() * standingWidth;
            layer.shadow = 1;
        }
        recipe.layers = {layer};
        return recipe;
    }

    const std::initializer_list<std::string_view> layerKeys = {
        "icon",   "svg",   "picture",    "animation", "skin",    "clip",    "second",
        "with",   "size",  "width",      "height",    "at",      "turn",    "alpha",
        "shadow", "hue",   "saturation", "light",     "tint",    "flip",    "crop",
        "repeat", "apart", "cells",      "layers",    "borders", "density", "mist"};
    node.only(layerKeys);
    const auto cells = node.find("cells");
    recipe.stands = recipe.stands || cells;
    recipe.density = node.number("density", recipe.density);
    recipe.mist = node.text("mist", "");
    if (const auto borders = node.find("borders")) recipe.borders = borders->numbers(4);
    if (const auto layers = node.find("layers")) {
        for (const YamlNode& layer : layers->items()) {
            layer.only(layerKeys);
            recipe.layers.push_back(readLayer(layer, recipe.stands));
        }
        readSize(node, recipe.width, recipe.height);
        return recipe;
    }
    Layer layer = readLayer(node, recipe.stands);
    if (recipe.stands) {
        // As wide as its cells, unless the file gives a size.
        if (!layer.width && !layer.height && layer.kind == Layer::Kind::Icon)
            layer.width = (cells ? cells->number() : (*common)["cells"].number()) * standingWidth;
    } else if (!node.find("at")) {
        // The size is also that of the whole picture. With `at`, it is only the layer's.
        readSize(node, recipe.width, recipe.height);
        if (!layer.width && !layer.height) {
            layer.width = recipe.width;
            layer.height = recipe.height;
        }
    }
    recipe.layers = {layer};
    return recipe;
}
