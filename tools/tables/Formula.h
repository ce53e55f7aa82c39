#pragma once

#include <functional>
#include <string>

// What the names in a formula stand for.
struct Names {
    std::function<double(const std::string& name)> value;
    std::function<double(double id, const std::string& column)> of;  // of(id, column): another row's value
};

// Computes a formula such as "20 + level ^ 2", "round(time / 60 * 1.5, 5)" or "level < 10 ? 3 : 5".
// Throws runtime_error where the formula is wrong.
double compute(const std::string& formula, const Names& names);
