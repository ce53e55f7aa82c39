#pragma once

#include <string>

// Whole files at once. Both throw Error with the file's name and what is wrong.
std::string readFile(const std::string& file);
// When it returns, the new content is on the disk. If the machine stops meanwhile, the old one is.
void replaceFile(const std::string& file, const std::string& content);
