#pragma once

#include <string>
#include <vector>

// A value in a YAML text: a scalar, a sequence of values or a mapping in the order in which it was written.
struct Yaml {
    enum Kind { Scalar, Sequence, Mapping } kind = Scalar;
    std::string text = {};
    std::vector<Yaml> items = {};  // of a mapping: key, value, key, value
    int line = 0;

    const Yaml* find(const char* key) const;
    bool empty() const { return kind == Scalar ? text.empty() : items.empty(); }
};

// Throws Error with `file:line: …`.
Yaml parseYaml(const std::string& text, const std::string& file, int firstLine = 1);
[[noreturn]] void failAt(const std::string& file, int line, const std::string& what);
