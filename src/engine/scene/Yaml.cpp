#include "engine/scene/Yaml.h"

#include <yaml.h>

#include <map>

#include "engine/base/Error.h"

void failAt(const std::string& file, int line, const std::string& what) {
    throw Error(file + ":" + std::to_string(line) + ": " + what);
}

const Yaml* Yaml::find(const char* key) const {
    for (std::size_t i = 0; kind == Mapping && i < items.size(); i += 2)
        if (items[i].text == key) return &items[i + 1];
    return nullptr;
}

namespace {

// Builds the values straight from the parser's events, without a document of libyaml in between.
struct Parser {
    const std::string& file;
    int firstLine;
    yaml_parser_t parser = {};
    yaml_event_t event = {};
    std::map<std::string, Yaml> anchors;

    Parser(const std::string& text, const std::string& of, int line) : file(of), firstLine(line) {
        yaml_parser_initialize(&parser);
        yaml_parser_set_input_string(&parser, reinterpret_cast<const unsigned char*>(text.data()),
                                     text.size());
    }
    ~Parser() {
        yaml_event_delete(&event);
        yaml_parser_delete(&parser);
    }
    int line(const yaml_mark_t& mark) const { return int(mark.line) + firstLine; }
    yaml_event_type_t next() {
        yaml_event_delete(&event);
        if (!yaml_parser_parse(&parser, &event)) failAt(file, line(parser.problem_mark), parser.problem);
        return event.type;
    }
    static std::string named(const yaml_char_t* anchor) {
        return anchor ? reinterpret_cast<const char*>(anchor) : "";
    }
    Yaml value() {
        Yaml made{.line = line(event.start_mark)};
        std::string anchor;  // what `*name` stands for later
        switch (event.type) {
            case YAML_SCALAR_EVENT:
                anchor = named(event.data.scalar.anchor);
                made.text.assign(reinterpret_cast<char*>(event.data.scalar.value), event.data.scalar.length);
                break;
            case YAML_SEQUENCE_START_EVENT:
                anchor = named(event.data.sequence_start.anchor);
                made.kind = Yaml::Sequence;
                while (next() != YAML_SEQUENCE_END_EVENT) made.items.push_back(value());
                break;
            case YAML_MAPPING_START_EVENT:
                anchor = named(event.data.mapping_start.anchor);
                made.kind = Yaml::Mapping;
                while (next() != YAML_MAPPING_END_EVENT) made.items.push_back(value());
                break;
            case YAML_ALIAS_EVENT: {
                auto found = anchors.find(named(event.data.alias.anchor));
                if (found == anchors.end())
                    failAt(file, made.line,
                           "nothing before this is named &" + named(event.data.alias.anchor));
                return found->second;
            }
            default: failAt(file, made.line, "a value is missing");
        }
        if (!anchor.empty()) anchors[anchor] = made;
        return made;
    }
};

}  // namespace

Yaml parseYaml(const std::string& text, const std::string& file, int firstLine) {
    Parser parser(text, file, firstLine);
    while (parser.next() == YAML_STREAM_START_EVENT || parser.event.type == YAML_DOCUMENT_START_EVENT) {}
    if (parser.event.type == YAML_STREAM_END_EVENT) return {.line = firstLine};
    return parser.value();
}
