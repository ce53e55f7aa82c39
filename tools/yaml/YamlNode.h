#pragma once

#include <yaml.h>

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A node of a YAML file. Reading something that isn't there or has the wrong kind throws a runtime_error
// that names the file and the line, so that whoever wrote the file can mend it at once.
class YamlNode {
public:
    static YamlNode read(const std::filesystem::path& file);

    YamlNode operator[](std::string_view key) const;  // must be there
    std::optional<YamlNode> find(std::string_view key) const;
    std::vector<std::pair<std::string, YamlNode>> entries() const;  // of a map, as written
    std::vector<YamlNode> items() const;                            // of a list
    void only(std::initializer_list<std::string_view> keys) const;  // any other key is an error

    bool isMap() const, isList() const, isText() const;
    std::string text() const;
    double number() const;
    bool flag() const;
    std::vector<double> numbers(size_t count) const;  // a list of exactly `count`

    std::string text(std::string_view key, std::string otherwise) const;
    double number(std::string_view key, double otherwise) const;
    bool flag(std::string_view key, bool otherwise) const;

    int line() const;
    std::string written() const;  // all below it as one text: equal texts mean equal contents
    [[noreturn]] void fail(const std::string& message) const;

private:
    struct Document;
    YamlNode(std::shared_ptr<Document> document, int index);
    yaml_node_t* raw() const;

    std::shared_ptr<Document> document_;
    int index_;
};
