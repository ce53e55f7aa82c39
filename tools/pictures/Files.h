#pragma once

#include <filesystem>
#include <string>

std::string readFile(const std::filesystem::path& file);
void writeIfDifferent(const std::filesystem::path& file, const std::string& content);
std::string fingerprint(const std::string& content);  // a hash: 16 hexadecimal digits
