#pragma once

#include <string>
#include <vector>

#include "Faults.h"

// A value of a table's file. It keeps its place, so that faults can be gathered instead of ending the
// reading.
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
