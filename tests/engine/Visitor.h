#pragma once

#include <string>

#include "engine/base/List.h"

// Somebody who has been on the farm.
struct Visitor {
    int id = 0;
    std::string name;
    List<int> gifts;
};
