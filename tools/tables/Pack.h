#pragma once

#include <string>

#include "Table.h"

std::string packed(const Table& table);                                 // {"rows":[...]}
std::string readText(const std::string& path);                          // empty: there is no such file
void writeIfChanged(const std::string& path, const std::string& text);  // throws runtime_error
