/*
 * Reads a YAML file with libyaml and hands out nodes that are only an index into the parsed
 * document plus a share in owning it. read() loads the first document of the file and returns its
 * root; entries and items make further nodes from the indexes stored there. Reading a value checks
 * the node's kind first and fails with file and line, and the conversions to numbers and flags
 * build on text().
 */
#include "YamlNode.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <stdexcept>

// Shared by all nodes of a file and freed with the last of them, so a child node stays usable
// after its root is gone.
struct YamlNode::Document {
    std::filesystem::path file;
    yaml_document_t content{};
    ~Document() { yaml_document_delete(&content); }
};

YamlNode::YamlNode(std::shared_ptr<Document> document, int index)
    : document_(std::move(document)), index_(index) {}

YamlNode YamlNode::read(const std::filesystem::path& file) {
    std::unique_ptr<FILE, int (*)(FILE*)> input(std::fopen(file.c_str(), "rb"), &std::fclose);
    if (!input) throw std::runtime_error(file.string() + ": can't be opened");

    yaml_parser_t parser;
    yaml_parser_initialize(&parser);
    yaml_parser_set_input_file(&parser, input.get());
    auto document = std::make_shared<Document>();
    document->file = file;
    const bool good = yaml_parser_load(&parser, &document->content);
    // Problem and line are copied before yaml_parser_delete clears the parser. libyaml counts
    // lines from 0, hence the 1 added.
    const std::string problem = good ? "" : parser.problem ? parser.problem : "can't be read";
    const size_t line = parser.problem_mark.line + 1;
    yaml_parser_delete(&parser);
    if (!good) throw std::runtime_error(file.string() + ":" + std::to_string(line) + ": " + problem);
    if (!yaml_document_get_root_node(&document->content))
        throw std::runtime_error(file.string() + ": is empty");
    // libyaml numbers its nodes from 1, and the root is the first.
    return YamlNode(document, 1);
}

yaml_node_t* YamlNode::raw() const { return yaml_document_get_node(&document_->content, index_); }

int YamlNode::line() const { return int(raw()->start_mark.line) + 1; }

void YamlNode::fail(const std::string& message) const {
    throw std::runtime_error(document_->file.string() + ":" + std::to_string(line()) + ": " + message);
}

bool YamlNode::isMap() const { return raw()->type == YAML_MAPPING_NODE; }
bool YamlNode::isList() const { return raw()->type == YAML_SEQUENCE_NODE; }
bool YamlNode::isText() const { return raw()->type == YAML_SCALAR_NODE; }

std::vector<std::pair<std::string, YamlNode>> YamlNode::entries() const {
    if (!isMap()) fail("should be a list of names with values");
    std::vector<std::pair<std::string, YamlNode>> found;
    const auto& pairs = raw()->data.mapping.pairs;
    // top is one past the last pair in use. A key must be a single value, or text() throws.
    for (auto* pair = pairs.start; pair < pairs.top; ++pair)
        found.emplace_back(YamlNode(document_, pair->key).text(), YamlNode(document_, pair->value));
    return found;
}

std::vector<YamlNode> YamlNode::items() const {
    if (!isList()) fail("should be a list");
    std::vector<YamlNode> found;
    const auto& indexes = raw()->data.sequence.items;
    for (auto* index = indexes.start; index < indexes.top; ++index)
        found.push_back(YamlNode(document_, *index));
    return found;
}

std::optional<YamlNode> YamlNode::find(std::string_view key) const {
    // entries() throws if this is no map, so nullopt means only that the map lacks the key.
    for (auto& [name, value] : entries())
        if (name == key) return value;
    return std::nullopt;
}

YamlNode YamlNode::operator[](std::string_view key) const {
    if (auto found = find(key)) return *found;
    fail("needs '" + std::string(key) + "'");
}

// The error names the line of the unknown key's value; maps further down aren't checked.
void YamlNode::only(std::initializer_list<std::string_view> keys) const {
    for (auto& [name, value] : entries())
        if (std::find(keys.begin(), keys.end(), name) == keys.end())
            value.fail("'" + name + "' means nothing here");
}

std::string YamlNode::text() const {
    if (!isText()) fail("should be a single value");
    const auto& scalar = raw()->data.scalar;
    return {reinterpret_cast<const char*>(scalar.value), scalar.length};
}

double YamlNode::number() const {
    const std::string written = text();
    double value = 0;
    const char* end = written.data() + written.size();
    const auto [rest, error] = std::from_chars(written.data(), end, value);
    // The whole text must be used up: "12px" leaves rest at the p and fails.
    if (error != std::errc() || rest != end) fail("'" + written + "' should be a number");
    return value;
}

bool YamlNode::flag() const {
    const std::string written = text();
    if (written != "true" && written != "false") fail("'" + written + "' should be true or false");
    return written == "true";
}

std::vector<double> YamlNode::numbers(size_t count) const {
    std::vector<double> found;
    for (const YamlNode& item : items()) found.push_back(item.number());
    if (found.size() != count) fail("should hold " + std::to_string(count) + " numbers");
    return found;
}

std::string YamlNode::text(std::string_view key, std::string otherwise) const {
    // The default stands in only for a missing key; a present value of the wrong kind still
    // throws. The same holds for the two methods below.
    const auto found = find(key);
    return found ? found->text() : std::move(otherwise);
}

double YamlNode::number(std::string_view key, double otherwise) const {
    const auto found = find(key);
    return found ? found->number() : otherwise;
}

bool YamlNode::flag(std::string_view key, bool otherwise) const {
    const auto found = find(key);
    return found ? found->flag() : otherwise;
}

// A map {a: 1, b: [x, y]} becomes {a:'1',b:['x','y',],}. Entries keep their written order, so the
// same map in another order gives another text.
std::string YamlNode::written() const {
    if (isText()) return "'" + text() + "'";
    std::string all = isMap() ? "{" : "[";
    if (isMap())
        for (auto& [name, value] : entries()) all += name + ":" + value.written() + ",";
    else
        for (const YamlNode& item : items()) all += item.written() + ",";
    return all + (isMap() ? "}" : "]");
}
