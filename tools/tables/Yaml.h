#pragma once

#include <string>
#include <vector>

#include "Faults.h"

// A node of a YAML file. It keeps its place in the file, so that faults can be collected instead of stopping
// at the first one.
struct Yaml {
    enum class Kind { Scalar, List, Map };

    Kind kind = Kind::Scalar;
    Place place = {};
    std::string key = {};          // under which it stands in its map
    std::string text = {};         // of a scalar
    std::vector<Yaml> items = {};  // of a list or a map, in the file's order

    const Yaml* find(const std::string& wanted) const;  // null: the map has no such key
};

Yaml readYaml(const std::string& path);  // throws runtime_error with the place
