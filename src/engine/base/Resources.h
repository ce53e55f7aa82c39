#pragma once

#include <string>

std::string readText(const std::string& resource);
bool openBundle(const std::string& name,
                const std::string& file);  // what it holds is found by its names from now on
void closeBundle(const std::string& name);
