#pragma once

#include <string>
#include <string_view>

std::string toBase64(std::string_view bytes);   // without line breaks
std::string fromBase64(std::string_view text);  // throws Error
