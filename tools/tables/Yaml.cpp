/*
 * Copies the nodes that YamlNode reads into plain Yaml values that own their texts and need no
 * parser document. A map becomes a list of items in the file's order, each with its key, so find
 * walks them and takes the first match.
 */
#include "Yaml.h"

#include "YamlNode.h"

const Yaml* Yaml::find(const std::string& wanted) const {
    for (const Yaml& item : items)
        if (kind == Kind::Map && item.key == wanted) return &item;
    return nullptr;
}

static Yaml copy(const YamlNode& node, const std::string& file) {
    Yaml yaml{.place = {file, node.line()}};
    if (node.isText()) {
        yaml.text = node.text();
    } else if (node.isList()) {
        yaml.kind = Yaml::Kind::List;
        for (const YamlNode& item : node.items()) yaml.items.push_back(copy(item, file));
    } else {
        yaml.kind = Yaml::Kind::Map;
        for (const auto& [key, value] : node.entries()) {
            yaml.items.push_back(copy(value, file));
            yaml.items.back().key = key;
        }
    }
    return yaml;
}

Yaml readYaml(const std::string& path) { return copy(YamlNode::read(path), path); }
