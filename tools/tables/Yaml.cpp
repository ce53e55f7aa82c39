#include "Yaml.h"

#include <yaml.h>

#include <fstream>
#include <memory>
#include <sstream>
#include <stdexcept>

const Yaml* Yaml::find(const std::string& wanted) const {
    for (const Yaml& item : items)
        if (kind == Kind::Map && item.key == wanted) return &item;
    return nullptr;
}

static std::string scalar(const yaml_node_t& node) {
    return {reinterpret_cast<const char*>(node.data.scalar.value), node.data.scalar.length};
}

static Yaml convert(yaml_document_t& document, int id, const std::string& file) {
    const yaml_node_t& node = *yaml_document_get_node(&document, id);
    Yaml yaml{.place = {file, int(node.start_mark.line) + 1}};
    if (node.type == YAML_SCALAR_NODE) {
        yaml.text = scalar(node);
    } else if (node.type == YAML_SEQUENCE_NODE) {
        yaml.kind = Yaml::Kind::List;
        for (auto* item = node.data.sequence.items.start; item < node.data.sequence.items.top; ++item)
            yaml.items.push_back(convert(document, *item, file));
    } else {
        yaml.kind = Yaml::Kind::Map;
        for (auto* pair = node.data.mapping.pairs.start; pair < node.data.mapping.pairs.top; ++pair) {
            const yaml_node_t& key = *yaml_document_get_node(&document, pair->key);
            if (key.type != YAML_SCALAR_NODE)
                throw std::runtime_error(file + ":" + std::to_string(key.start_mark.line + 1) +
                                         ": a key must be a word");
            yaml.items.push_back(convert(document, pair->value, file));
            yaml.items.back().key = scalar(key);
        }
    }
    return yaml;
}

Yaml readYaml(const std::string& path, const std::string& shownAs) {
    std::ifstream in(path);
    if (!in) throw std::runtime_error(shownAs + ": can't be read");
    std::stringstream buffer;
    buffer << in.rdbuf();
    std::string text = buffer.str();

    yaml_parser_t parser;
    yaml_parser_initialize(&parser);
    std::unique_ptr<yaml_parser_t, void (*)(yaml_parser_t*)> parserEnd(&parser, yaml_parser_delete);
    yaml_parser_set_input_string(&parser, reinterpret_cast<const unsigned char*>(text.data()), text.size());

    yaml_document_t document;
    if (!yaml_parser_load(&parser, &document))
        throw std::runtime_error(shownAs + ":" + std::to_string(parser.problem_mark.line + 1) + ": " +
                                 parser.problem);
    std::unique_ptr<yaml_document_t, void (*)(yaml_document_t*)> documentEnd(&document, yaml_document_delete);
    return yaml_document_get_root_node(&document) ? convert(document, 1, shownAs)
                                                  : Yaml{.place = {shownAs, 1}};
}
