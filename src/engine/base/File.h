#pragma once

#include <string>

// All of these throw Error with the file's name and the reason.
std::string readFile(const std::string& file);
std::string readFile(const std::string& file, std::size_t from, std::size_t atMost);  // a part of it
// Replaces the content atomically: after a crash or power failure, the file has either the old content or
// the new one. When this returns, the new one is on the disk.
void replaceFile(const std::string& file, const std::string& content);
