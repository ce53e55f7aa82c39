#pragma once

#include <string>

#include "Table.h"

std::string packed(const Table& table);                                 // {"rows":[...]}
void writeIfChanged(const std::string& path, const std::string& text);  // throws runtime_error
