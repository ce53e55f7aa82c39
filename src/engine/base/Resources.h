#pragma once

#include <string>

// The app's own texts, by their paths within its resources, such as "Json/item.json".
void setResourceFolder(const std::string& folder);
std::string readText(const std::string& resource);  // Error when there is none
bool openBundle(const std::string& name,
                const std::string& file);  // what it holds is found by its names from now on
void closeBundle(const std::string& name);
