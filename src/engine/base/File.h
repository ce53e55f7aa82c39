#pragma once

#include <string>

// Whole files at once. Both throw Error with the file's name and what is wrong.
std::string readFile(const std::string& file);
std::string readFile(const std::string& file, std::size_t from, std::size_t atMost);  // a part of it
// When it returns, the new content is on the disk. If the machine stops meanwhile, the old one is.
void replaceFile(const std::string& file, const std::string& content);
